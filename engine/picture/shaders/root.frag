// Light that runs outwards through the veins of a root. No two of them pulse together.
#include "scene.glsl"
#include "noise.glsl"
#include "fog.glsl"
uniform float _VariationID;
in vec3 restPlace, place, normal;
out vec4 color;

void main() {
    float beat = fract(clock.y * (0.22 + 0.015 * _VariationID) - restPlace.z * 0.22 + _VariationID * 0.37);
    float vein = smoothstep(0.16, 0.02, abs(Noise(restPlace * vec3(7, 7, 3) + _VariationID) - 0.5));
    float light = vein * (0.12 + smoothstep(0.6, 0.95, beat) * smoothstep(1.0, 0.95, beat));
    color = vec4(vec3(0.45, 0.08, 1.0) * (light * (1.0 - FogAt(distance(eye, place)))), 0);
}
