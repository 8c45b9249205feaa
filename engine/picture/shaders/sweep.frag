// A band of light that runs up a card, and a rim that glows while it does.
#include "cutout.glsl"
uniform float _T, _Round;  // progress; corners, in shares of the width
uniform vec4 _SweepColor, _GlowColor;
in vec4 at, box, tint;
out vec4 color;

void main() {
    const float Tail = 0.3, Slant = 0.35, Rim = 0.05;  // in shares of the card
    vec2 size = box.xy / box.x;
    float outside = RoundBox((at.xy - 0.5) * size, size * 0.5, _Round), blur = fwidth(outside);
    float behind = mix(0.0, 1.0 + Slant + Tail, _T) - at.y - at.x * Slant;
    float band = smoothstep(0.0, 0.05, behind) * smoothstep(Tail, 0.05, behind);
    float rim = smoothstep(-Rim, 0.0, outside) * sin(3.14159 * _T);
    vec3 light = _SweepColor.rgb * band * 0.55 + _GlowColor.rgb * rim;
    color = vec4(light, band * 0.35) * smoothstep(blur, -blur, outside) * tint.a * Kept();
}
