// How much the fog hides at a distance. Compiled as C++ too.
float FogAt(float away) {
    const float AtEnd = 3.0f;  // exponential fog leaves a twentieth there
    float depth = max((away - fogStart) * fogScale, 0.0f), steady = min(depth, 1.0f), curved = fogCurves.x + fogCurves.y;
    float hidden = steady * (2.0f - steady);
    if (curved > 0.0f) {
        float power = AtEnd * depth * mix(1.0f, depth, fogCurves.y / curved);
        hidden = mix(hidden, 1.0f - exp(-power), curved);
    }
    return fogDensity * hidden;
}
