// How much the fog hides at a distance. Compiled as C++ too.
float FogAt(float away) {
    float depth = clamp((away - fogStart) * fogScale, 0.0f, 1.0f);
    return fogDensity * depth * (2.0f - depth);
}
