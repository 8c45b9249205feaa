#include "scene.glsl"
out vec4 color;

#ifdef PIXEL_LIGHT
#include "sunlight.glsl"
#include "noise.glsl"
#include "clay.glsl"
#include "clouds.glsl"
in vec3 sunPlace, place, normal, restPlace, ownLight;
in vec4 clayColor, claySurface;

// Thumbs leave fine dents in everything.
vec3 Dented(vec3 n, float scale) {
    vec3 q = restPlace * scale;
    float e = 0.35, here = Noise(q);
    vec3 slope = vec3(Noise(q + vec3(e, 0, 0)), Noise(q + vec3(0, e, 0)), Noise(q + vec3(0, 0, e))) - here;
    return normalize(n - slope * (0.06 / e));
}

void main() {
    Clay clay = Clay(clayColor.rgb, claySurface.x, claySurface.y, claySurface.z);
    vec3 toEye = normalize(eye.xyz - place), n = normalize(normal);
#ifdef GRAIN
    n = Dented(n, clayColor.a > 0.5 ? 4.0 : 24.0);
#endif
    float bias = 0.0006 + 0.0016 * (1.0 - max(dot(n, sunFrom.xyz), 0.0));
    vec3 light = InShade(clay, n, toEye, clayColor.a > 0.5 ? 0.1 : 1.0) + ownLight + Lamps(clay, place, n) +
                 InSun(clay, n, toEye, Sunlight(sunPlace, bias) * CloudLight(sunPlace.xy));
    color = vec4(mix(light, fog.rgb, FogAt(distance(place, eye.xyz))), 1);
}
#elif defined(GROUND)
#include "sunlight.glsl"
in vec3 sunPlace, inShade, inSun;

void main() {
    color = vec4(inShade + inSun * Sunlight(sunPlace, 0.002), 1);
}
#else
in vec3 light;

void main() {
    color = vec4(light, 1);
}
#endif
