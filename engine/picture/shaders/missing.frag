// Stands in for a shader that is missing or broken: nobody overlooks it.
out vec4 color;

void main() {
    vec2 square = floor(gl_FragCoord.xy / 16.0);
    color = vec4(mod(square.x + square.y, 2.0) > 0.5 ? vec3(1, 0, 1) : vec3(0), 1);
}
