// For shaders of surfaces. Call Behind() first: it also hides what stands behind something else.
#include "scene.glsl"
uniform highp sampler2D depthMap;
in vec2 uv;
in vec3 place;
out vec4 color;  // light, multiplied by its cover; alpha: cover

// Metres to what lies behind the surface, along the view.
float Behind() {
    vec2 pixel = gl_FragCoord.xy * screen.zw;
    vec4 at = fromScreen * vec4(vec3(pixel, texture(depthMap, pixel).r) * 2.0 - 1.0, 1);
    float room = distance(eye, at.xyz / at.w) - distance(eye, place);
    if (room < 0.0) discard;
    return room;
}
