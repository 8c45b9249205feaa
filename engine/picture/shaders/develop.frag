// Light becomes a picture: outlines, glow, darker corners, and a tone curve that lets fire go orange, yellow, white.
#include "scene.glsl"
uniform sampler2D source;
uniform sampler2D bloom;
uniform highp sampler2D depthMap;
uniform vec2 depthRange;  // near and far distance
in vec2 uv;
out vec4 color;

vec3 Tone(vec3 light) {
    return mix(light, 1.0 - 0.09 / (light - 0.4), step(0.7, light));
}

#ifdef EDGES
float Depth(vec2 at) {
    float z = texture(depthMap, at).r * 2.0 - 1.0;
    return 2.0 * depthRange.x * depthRange.y / (depthRange.y + depthRange.x - z * (depthRange.y - depthRange.x));
}

// Where something stands well before what is next to it.
float Edge() {
    float here = Depth(uv), x = screen.z, y = screen.w;
    float left = Depth(uv - vec2(x, 0)), right = Depth(uv + vec2(x, 0));
    float below = Depth(uv - vec2(0, y)), above = Depth(uv + vec2(0, y));
    float bend = max(here * 2.0 - left - right, here * 2.0 - below - above);
    return smoothstep(0.10, 0.30, bend);
}
#endif

void main() {
    vec4 texel = texture(source, uv);
    vec3 light = texel.rgb;
#ifdef EDGES
    light *= 1.0 - 0.82 * Edge();
#endif
#ifdef BLOOM
    light += texture(bloom, uv).rgb * 0.17;
#endif
    vec2 off = uv - 0.5;
    float open = 1.0 - 0.5 * smoothstep(0.18, 0.62, dot(off, off) * 1.25);
    light *= mix(vec3(0.55, 0.45, 0.8), vec3(1), open) * mix(0.75, 1.0, open);
    vec3 c = pow(clamp(Tone(light), 0.0, 1.0), vec3(1.0 / 2.2));
    c = mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, 1.04);
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.25);
    color = vec4(c, texel.a);
}
