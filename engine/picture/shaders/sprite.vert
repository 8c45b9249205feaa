// Particles, lines and trails; already placed on the screen.
layout(location = 0) in vec4 screenPlace;
layout(location = 1) in vec4 spriteShape;  // across, along (-1 to 1), shape, seed
layout(location = 2) in vec4 spriteColor;  // light, multiplied by its cover; alpha: what it hides

out vec4 shape, tint;

void main() {
    shape = spriteShape;
    tint = spriteColor;
    gl_Position = screenPlace;
}
