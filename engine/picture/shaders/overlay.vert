// A figure once more, for light that lies over its clay.
#include "scene.glsl"
#include "instance.glsl"
out vec3 restPlace, place, normal;

void main() {
    PlaceVertex(place, normal);
    restPlace = vertexPlace;
    gl_Position = viewProjection * vec4(place, 1);
}
