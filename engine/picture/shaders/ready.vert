// Figures that were worked out before: placed on the screen and lit.
layout(location = 0) in vec4 screenPlace;
layout(location = 1) in vec3 vertexLight;
out vec3 light;

void main() {
    light = vertexLight;
    gl_Position = screenPlace;
}
