// The figure again, blown up a little and seen from inside: what stands out behind it is its outline.
#include "scene.glsl"
#include "fog.glsl"
#include "instance.glsl"
layout(location = 10) in vec4 tint;
uniform float width;      // metres
uniform vec4 lineColor;   // alpha 0: a dark shade of the clay
out vec4 line;

void main() {
    vec3 place, normal;
    PlaceVertex(place, normal);
    float near = min(width, distance(place, eye) * 0.003);  // from near it would be a band
    place += normal * (lineColor.a > 0.0 ? near : width * (0.35 + 0.65 * vertexColor.a));
    vec3 clay = vertexColor.rgb * vertexColor.rgb * tint.rgb;
    vec3 dark = mix(clay * clay * 0.10 + vec3(0.008, 0.005, 0.018), fog, FogAt(distance(place, eye)) * 0.7);
    line = vec4(lineColor.a > 0.0 ? lineColor.rgb : dark, 1);
    gl_Position = viewProjection * vec4(place, 1);
}
