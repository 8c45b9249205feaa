// How much of the sun passes by all figures.
uniform highp sampler2DShadow shadowMap;

float Sunlight(vec3 sunPlace, float bias) {
    float depth = sunPlace.z - bias;
#if SHADOW_TAPS == 0
    float light = 1.0;
#elif SHADOW_TAPS == 1
    float light = texture(shadowMap, vec3(sunPlace.xy, depth));
#elif SHADOW_TAPS == 4
    float r = shadowTexel * 0.75;
    float light = 0.25 * (texture(shadowMap, vec3(sunPlace.xy + vec2(r, r * 0.4), depth)) +
                          texture(shadowMap, vec3(sunPlace.xy + vec2(-r * 0.4, r), depth)) +
                          texture(shadowMap, vec3(sunPlace.xy + vec2(-r, -r * 0.4), depth)) +
                          texture(shadowMap, vec3(sunPlace.xy + vec2(r * 0.4, -r), depth)));
#else
    float light = 0.0;
    float turn = 6.283 * fract(52.9829 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584))));
    for (int i = 0; i < SHADOW_TAPS; i++) {
        float angle = turn + float(i) * 2.39996;
        float r = sqrt((float(i) + 0.5) / float(SHADOW_TAPS)) * shadowSoftness * shadowTexel;
        light += texture(shadowMap, vec3(sunPlace.xy + vec2(cos(angle), sin(angle)) * r, depth));
    }
    light /= float(SHADOW_TAPS);
#endif
    return mix(1.0, light, shadowDarkness);
}
