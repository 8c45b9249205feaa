// A picture over which a gleam runs from time to time.
#include "cutout.glsl"
uniform sampler2D _MainTex;
uniform float _UnscaledTime;
in vec4 at, tint;
out vec4 color;

void main() {
    vec4 paint = texture(_MainTex, at.xy) * tint;
    float along = at.x + 0.4 * at.y - 0.8 * mod(_UnscaledTime * 1.6, 4.0) + 0.3;
    float gleam = smoothstep(0.16, 0.02, abs(along)) * 0.8;
    color = vec4(mix(paint.rgb, vec3(1), gleam), 1) * paint.a * Kept();
}
