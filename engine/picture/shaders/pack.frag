// The whole glow as its square root in eight bits: a fraction of the cost to read, and no steps in the dark.
#include "spread.glsl"
uniform sampler2D fine;

void main() {
    const float Share = 0.17;
    color = vec4(sqrt((texture(fine, uv).rgb + Spread()) * Share), 1);
}
