// A surface with a shader of its own: fog over the ground, a shield, water.
#include "scene.glsl"
layout(location = 0) in vec3 vertexPlace;
uniform vec4 matrixX, matrixY, matrixZ;
out vec2 uv;
out vec3 place;

void main() {
    vec4 at = vec4(vertexPlace, 1);
    uv = vertexPlace.xz + 0.5;
    place = vec3(dot(matrixX, at), dot(matrixY, at), dot(matrixZ, at));
    gl_Position = viewProjection * vec4(place, 1);
}
