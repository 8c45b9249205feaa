// A softened picture of half or a quarter of the size; the first time only what shines is kept.
uniform sampler2D source;
uniform vec4 texel;  // of the source; z: 1 to keep only bright light
in vec2 uv;
out vec4 color;

// One pixel whose light is no number would spread over the whole picture.
vec3 Bright(vec2 at) {
    vec3 light = texture(source, at).rgb;
    light = min(mix(vec3(0), light, greaterThanEqual(light, vec3(0))), vec3(24));
    if (texel.z > 0.5) light *= smoothstep(0.95, 2.2, max(light.r, max(light.g, light.b)));
    return light;
}

void main() {
    vec2 off = vec2(texel.x, -texel.y);
    color = vec4((Bright(uv + texel.xy) + Bright(uv - texel.xy) + Bright(uv + off) + Bright(uv - off)) * 0.25, 1);
}
