// Large shadows of clouds towards the edges of the view keep the eye on the fight. Compiled as C++ too.
float CloudLight(vec2 sunPlace) {
    float cloud = (texture(cloudMap, sunPlace * vec2(firstClouds) + vec2(firstClouds.z, firstClouds.w)).r +
                   texture(cloudMap, sunPlace * vec2(secondClouds) + vec2(secondClouds.z, secondClouds.w)).r) * 0.35f;
    float away = distance(sunPlace, heart) * mapSize;
    cloud += smoothstep(6.5f, 2.0f, away) * 0.45f - smoothstep(4.5f, 9.0f, away) * 0.12f;
    return 1.0f - cloudDarkness * (1.0f - smoothstep(0.34f, 0.56f, cloud));
}
