// Compiled as C++ too.
float Hash(vec3 p) {
    p = fract(p * 0.3183099f + 0.1f) * 17.0f;
    return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}

float Noise(vec3 place) {
    vec3 i = floor(place), f = fract(place);
    f = f * f * (3.0f - 2.0f * f);
    return mix(mix(mix(Hash(i), Hash(i + vec3(1, 0, 0)), f.x),
                   mix(Hash(i + vec3(0, 1, 0)), Hash(i + vec3(1, 1, 0)), f.x), f.y),
               mix(mix(Hash(i + vec3(0, 0, 1)), Hash(i + vec3(1, 0, 1)), f.x),
                   mix(Hash(i + vec3(0, 1, 1)), Hash(i + vec3(1, 1, 1)), f.x), f.y), f.z);
}
