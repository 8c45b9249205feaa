// Large shadows of clouds towards the edges of the view keep the eye on the fight.
uniform sampler2D cloudMap;

float CloudLight(vec2 sunPlace) {
    float cloud = texture(cloudMap, sunPlace * cloudPlace.x + cloudPlace.yz).r;
    float away = distance(sunPlace, heart.xy) * heart.z;
    cloud = smoothstep(0.34, 0.56, cloud * 0.7 + smoothstep(6.5, 2.0, away) * 0.45 - smoothstep(4.5, 9.0, away) * 0.12);
    return 1.0 - shadows.z * (1.0 - cloud);
}
