// What a rounded mask leaves of a plate, picture or letter.
in vec4 style;  // kind, boldness or fill angle, grey, corners of the mask (below 0: there is none)
in vec4 cut;    // place in the mask, from its middle; its half sides

float RoundBox(vec2 at, vec2 sides, float corner) {
    vec2 from = abs(at) - sides + corner;
    return length(max(from, 0.0)) + min(max(from.x, from.y), 0.0) - corner;
}

float Kept() {
    if (style.w < 0.0) return 1.0;
    float outside = RoundBox(cut.xy, cut.zw, style.w);
    float blur = fwidth(outside) * 0.5 + 1e-5;
    return smoothstep(blur, -blur, outside);
}
