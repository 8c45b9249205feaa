// How much the fog hides at a distance. Compiled as C++ too.
float FogAt(float away) {
    const float AtEnd = 3.0f;  // exponential fog leaves a twentieth there
    float depth = max((away - fogStart) * fogScale, 0.0f), linear = min(depth, 1.0f);
    float hidden = linear * (2.0f - linear);
    if (fogCurves.x + fogCurves.y > 0.0f) {
        float once = 1.0f - exp(-AtEnd * depth), squared = 1.0f - exp(-AtEnd * depth * depth);
        hidden = mix(mix(hidden, once, fogCurves.x), squared, fogCurves.y);
    }
    return fogDensity * hidden;
}
