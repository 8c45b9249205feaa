// An after-image: light along the edges of a figure that isn't there any more.
#include "scene.glsl"
#include "fog.glsl"
uniform vec4 _Color;  // alpha: how strong
in vec3 restPlace, place, normal;
out vec4 color;

void main() {
    float edge = 1.0 - max(dot(normalize(normal), normalize(eye - place)), 0.0);
    float light = _Color.a * (0.15 + 0.85 * edge * edge) * (1.0 - FogAt(distance(eye, place)));
    color = vec4(_Color.rgb * _Color.rgb * light, 0);
}
