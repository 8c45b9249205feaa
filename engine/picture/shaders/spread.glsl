// A small picture made larger and softer.
uniform sampler2D source;
uniform vec4 texel;  // of the source; z: share
in vec2 uv;
out vec4 color;

vec3 Spread() {
    vec2 x = vec2(texel.x, 0), y = vec2(0, texel.y);
    vec3 sum = texture(source, uv + x).rgb + texture(source, uv - x).rgb + texture(source, uv + y).rgb +
               texture(source, uv - y).rgb;
    sum += 2.0 * (texture(source, uv + 0.5 * (x + y)).rgb + texture(source, uv - 0.5 * (x + y)).rgb +
                  texture(source, uv + 0.5 * (x - y)).rgb + texture(source, uv - 0.5 * (x - y)).rgb);
    return sum * (texel.z / 12.0);
}
