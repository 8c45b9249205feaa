// A box around a ground mark; what lies inside it is painted.
#include "scene.glsl"
layout(location = 0) in vec3 corner;
layout(location = 1) in vec4 markPlace;  // w: height searched
layout(location = 2) in vec4 markTurn;   // sine, cosine, shape, seed
layout(location = 3) in vec4 markSize;   // size, angle, fill
layout(location = 4) in vec4 markColor;

flat out vec4 middle, turn, size, tint;

void main() {
    middle = markPlace;
    turn = markTurn;
    size = markSize;
    tint = markColor;
    gl_Position = viewProjection * vec4(corner, 1);
}
