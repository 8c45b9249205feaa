uniform sampler2D picture;
uniform sampler2D letters;
in vec4 at, box, style, tint, edge;
out vec4 color;

vec4 Letter() {
    float inside = texture(letters, at.xy).r;
    // an outline is thicker below, as if the letter stood up from the page
    if (box.w > 0.0) inside = max(inside, texture(letters, at.xy + vec2(0, box.w)).r);
    inside += style.y - 0.5;
    float blur = max(fwidth(inside) * 0.7, 0.01);
    return vec4(tint.rgb, 1) * (tint.a * smoothstep(-blur, blur, inside));
}

vec4 Plate() {
    vec2 from = abs(at.zw) - box.xy + box.z;
    float outside = length(max(from, 0.0)) + min(max(from.x, from.y), 0.0) - box.z;
    float blur = fwidth(outside) * 0.5 + 1e-5;
    float cover = smoothstep(blur, -blur, outside);
    if (style.w < 360.0) {
        float turn = degrees(atan(at.z, at.w));
        cover *= step(turn < 0.0 ? turn + 360.0 : turn, style.w);
    }
    vec4 fill = tint;
    if (style.x > 1.5) fill *= texture(picture, at.xy);
    vec4 paint = vec4(fill.rgb, 1) * fill.a;
    if (box.w > 0.0) {
        float line = smoothstep(-blur, blur, outside + box.w) * edge.a;
        paint = mix(paint, vec4(edge.rgb, 1), line);
    }
    return paint * cover;
}

void main() {
    color = style.x < 0.5 ? Letter() : Plate();
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), style.z);
}
