// Darkness around a spot of light in the middle.
in vec4 at, tint;
out vec4 color;

void main() {
    float dark = smoothstep(0.09, 0.3, distance(at.xy, vec2(0.5))) * tint.a;
    color = vec4(tint.rgb, 1) * dark;
}
