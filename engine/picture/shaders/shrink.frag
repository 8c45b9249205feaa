// Half the size, softened; the first time only what shines is kept.
uniform sampler2D source;
uniform vec4 texel;  // of the source; z: 1 to keep only bright light
in vec2 uv;
out vec4 color;

vec3 Bright(vec2 at) {
    vec3 light = min(texture(source, at).rgb, vec3(24));
    if (texel.z > 0.5) light *= smoothstep(0.95, 2.2, max(light.r, max(light.g, light.b)));
    return light;
}

void main() {
    vec3 sum = Bright(uv) * 4.0;
    sum += Bright(uv + texel.xy) + Bright(uv - texel.xy);
    sum += Bright(uv + vec2(texel.x, -texel.y)) + Bright(uv - vec2(texel.x, -texel.y));
    color = vec4(sum / 8.0, 1);
}
