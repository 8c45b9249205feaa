#include "scene.glsl"
#include "instance.glsl"

void main() {
    vec3 place, normal;
    PlaceVertex(place, normal);
    gl_Position = vec4((toSun * vec4(place, 1)).xyz * 2.0 - 1.0, 1);
    gl_Position.z = max(gl_Position.z, -1.0);  // what stands before the map still throws its shadow
}
