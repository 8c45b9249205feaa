// The interface: plates, pictures and letters; already placed on the screen.
layout(location = 0) in vec4 screenPlace;
layout(location = 1) in vec4 plateAt;      // place in the picture, then from the middle in the plate's own units
layout(location = 2) in vec4 plateBox;     // half sides, round corners, width of the edge
layout(location = 3) in vec4 plateStyle;   // kind, boldness or fill angle, grey, corners of a rounded mask
layout(location = 4) in vec4 plateColor;
layout(location = 5) in vec4 plateEdge;
layout(location = 6) in vec4 plateCut;     // place in that mask from its middle, its half sides

out vec4 at, box, style, edge, cut;
out vec2 uv;
out vec4 tint;

void main() {
    at = plateAt;
    uv = plateAt.xy;
    box = plateBox;
    style = plateStyle;
    tint = plateColor;
    edge = plateEdge;
    cut = plateCut;
    gl_Position = screenPlace;
}
