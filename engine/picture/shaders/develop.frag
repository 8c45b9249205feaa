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

// Close to the power of 1 / 2.2, and several times cheaper.
vec3 Display(vec3 light) {
    vec3 a = sqrt(light), b = sqrt(a), c = sqrt(b);
    return clamp(0.585122 * a + 0.783140 * b - 0.368263 * c, 0.0, 1.0);
}

#ifdef EDGES
// Where something stands well before what is next to it. Stored depth is linear across any flat face.
float Edge() {
    ivec2 at = clamp(ivec2(uv * screen.xy), ivec2(1), ivec2(screen.xy) - 2);
    float here = texelFetch(depthMap, at, 0).r * 2.0;
    float across = here - texelFetch(depthMap, at - ivec2(1, 0), 0).r - texelFetch(depthMap, at + ivec2(1, 0), 0).r;
    float along = here - texelFetch(depthMap, at - ivec2(0, 1), 0).r - texelFetch(depthMap, at + ivec2(0, 1), 0).r;
    float distance = depthRange.x * depthRange.y / (depthRange.y - here * 0.5 * (depthRange.y - depthRange.x));
    float metres = distance * distance * (1.0 / depthRange.x - 1.0 / depthRange.y);
    return smoothstep(0.10, 0.30, max(across, along) * metres);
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
    vec3 c = Display(Tone(light));
    c = mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, 1.04);
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.25);
    color = vec4(c, texel.a);
}
