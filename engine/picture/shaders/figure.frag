#include "scene.glsl"
#include "sunlight.glsl"
layout(location = 0) out vec4 color;

#ifdef PIXEL_LIGHT
#include "noise.glsl"
#include "clay.glsl"
#include "fog.glsl"
uniform sampler2D cloudMap;
#include "clouds.glsl"
in vec3 sunPlace, place, normal, restPlace, shine;
in vec4 clayColor, claySurface;

// Thumbs leave fine dents in everything.
vec3 Dented(vec3 n, float scale) {
    vec3 q = restPlace * scale;
    float e = 0.35, here = Noise(q);
    vec3 slope = vec3(Noise(q + vec3(e, 0, 0)), Noise(q + vec3(0, e, 0)), Noise(q + vec3(0, 0, e))) - here;
    return normalize(n - slope * (0.06 / e));
}

vec3 Mirrored(Clay clay, vec3 n, vec3 toEye) {
    float mirror = max(dot(n, normalize(sunFrom + toEye)), 0.0);
    return sun * (clay.gloss * clay.shade * (pow(mirror, 14.0) * 0.10 + pow(mirror, 90.0) * clay.gloss * 0.9));
}

void main() {
    Clay clay = Clay(clayColor.rgb, shine, claySurface.x, claySurface.y, claySurface.z);
    if (clayColor.a * corruptRadius > 0.0) clay = Corrupt(clay, place);
    vec3 toEye = normalize(eye - place), n = normalize(normal);
#ifdef GRAIN
    n = Dented(n, clayColor.a > 0.5 ? 4.0 : 24.0);
#endif
    float sunlight = Sunlight(sunPlace, 0.0006 + 0.0016 * (1.0 - max(dot(n, sunFrom), 0.0))) * CloudLight(sunPlace.xy);
    vec3 light = InShade(clay, place, n, toEye, clayColor.a > 0.5 ? 0.1 : 1.0) + InSun(clay, n, sunlight) +
                 Mirrored(clay, n, toEye) * sunlight;
    color = vec4(mix(light, fog, FogAt(distance(place, eye))), 1);
}
#else
in vec3 sunPlace, inShade, inSun;
in float upward;
layout(location = 1) out float groundDepth;  // for marks, which walls don't take

void main() {
    color = vec4(inShade + inSun * Sunlight(sunPlace, 0.002), 1);
    groundDepth = upward < 0.3 ? 1.0 : gl_FragCoord.z;
}
#endif
