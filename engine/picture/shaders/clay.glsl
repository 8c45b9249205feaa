// How clay takes light. Shade in folds keeps the clay's own colour and never turns grey.
struct Clay {
    vec3 color;
    float shade;
    float glow;
    float gloss;
};

vec3 Folds(Clay clay) {
    vec3 a = 2.0404 * clay.color - 0.3324, b = -4.7951 * clay.color + 0.6417, c = 2.7552 * clay.color + 0.6903;
    return max(vec3(clay.shade), ((clay.shade * a + b) * clay.shade + c) * clay.shade);
}

vec3 Lamps(Clay clay, vec3 place, vec3 normal) {
    vec3 light = vec3(0);
    for (int i = 0; i < int(lampCount.x); i++) {
        vec3 way = lampPlace[i].xyz - place;
        float far = dot(way, way), reach = lampPlace[i].w;
        float power = max(0.0, 1.0 - far / (reach * reach));
        light += lampLight[i].rgb * (power * power / (1.0 + 2.0 * far) *
                                     smoothstep(-0.3, 1.0, dot(normal, way * inversesqrt(far + 1e-6))));
    }
    return clay.color * light * (0.4 + 0.6 * clay.shade);
}

// Everything but the sun.
vec3 InShade(Clay clay, vec3 normal, vec3 toEye, float rimShare) {
    vec3 ambient = mix(floorLight.rgb, sky.rgb, smoothstep(-0.9, 0.9, normal.y));
    float edge = 1.0 - max(dot(normal, toEye), 0.0);
    edge *= edge * edge * sqrt(edge);
    vec3 edgeLight = rim.rgb * (edge * smoothstep(-0.2, 0.7, normal.y) * clay.shade * rimShare) *
                     (0.35 + 0.65 * clay.color);
    return clay.color * ambient * Folds(clay) + edgeLight + clay.color * clay.glow;
}

// What the sun adds; `sunlight` is 0 behind something and 1 in the open.
vec3 InSun(Clay clay, vec3 normal, vec3 toEye, float sunlight) {
    float lit = smoothstep(-0.22, 0.85, dot(normal, sunFrom.xyz)) * sunlight;
    // light that bleeds through the clay where it turns to shadow
    float warm = smoothstep(0.0, 0.35, lit) * (1.0 - smoothstep(0.35, 0.9, lit));
    vec3 deep = clay.color * clay.color / max(max(clay.color.r, max(clay.color.g, clay.color.b)), 0.02);
    vec3 light = (clay.color * lit + deep * warm * 0.22) * (0.3 + 0.7 * Folds(clay));
#ifdef PIXEL_LIGHT
    float mirror = max(dot(normal, normalize(sunFrom.xyz + toEye)), 0.0);
    float shine = pow(mirror, 14.0) * 0.10 + pow(mirror, 90.0) * clay.gloss * 0.9;
    light += clay.gloss * shine * sunlight * clay.shade;
#endif
    return sun.rgb * light;
}

float FogAt(float away) {
    float depth = clamp((away - fogRange.x) * fogRange.y, 0.0, 1.0);
    return fog.w * depth * (2.0 - depth);
}
