// Light as its square root in eight bits: a fraction of the cost to read, and no steps in the dark.
uniform sampler2D source;
uniform vec4 texel;  // x: share
in vec2 uv;
out vec4 color;

void main() {
    color = vec4(sqrt(texture(source, uv).rgb * texel.x), 1);
}
