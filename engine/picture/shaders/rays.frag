// Light behind something precious: a soft glow with beams that turn slowly. It brightens and covers nothing.
#include "cutout.glsl"
uniform float _UnscaledTime, _Beams;
in vec4 at, tint;
out vec4 color;

void main() {
    vec2 from = at.xy * 2.0 - 1.0;
    float away = min(length(from), 1.0);
    float beam = smoothstep(-0.2, 0.2, sin((atan(from.y, from.x) + _UnscaledTime * 0.2) * _Beams));
    float light = mix(0.35, 1.0, beam) * (1.0 - away) + pow(1.0 - away, 4.0);
    color = vec4(tint.rgb * tint.a * light * Kept(), 0);
}
