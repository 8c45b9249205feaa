// A blank cover that flames burn away from below.
#include "cutout.glsl"
#include "noise.glsl"
uniform float _T, _Round, _UnscaledTime;  // progress; corners, in shares of the width
uniform vec4 _FlameColor, _CoreColor;
in vec4 at, box, tint;
out vec4 color;

void main() {
    const float Lick = 0.34, Rag = 0.3;  // how high flames are, and how uneven, in shares of the height
    vec2 size = box.xy / box.x;
    float rag = Noise(vec3(at.x * 6.0, at.y * 5.0 - _UnscaledTime * 4.0, _UnscaledTime)) - 0.5;
    float above = at.y + rag * Rag - mix(-Rag, 1.0 + Lick + Rag, _T);
    float hidden = smoothstep(0.0, 0.015, above);
    float flame = smoothstep(-Lick, 0.0, above) * (1.0 - hidden);
    vec3 light = mix(_FlameColor.rgb, _CoreColor.rgb, smoothstep(-Lick * 0.5, 0.0, above));
    vec3 cover = mix(tint.rgb * 0.72, tint.rgb, at.y);
    float outside = RoundBox((at.xy - 0.5) * size, size * 0.5, _Round), blur = fwidth(outside);
    float inside = smoothstep(blur, -blur, outside) * tint.a * Kept();
    color = vec4(cover * hidden + light * flame, hidden + flame * 0.7) * inside;
}
