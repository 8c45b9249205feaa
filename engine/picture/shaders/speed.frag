// Faster than anyone: golden streaks fly past the hero.
uniform sampler2D _MainTex;
uniform float _Intensity, _Time;
uniform vec4 _Center;  // where he is; width by height
in vec2 uv;
out vec4 color;

float Streaks(vec2 way, float away) {
    const float Count = 110.0, Speed = 2.2;
    float turn = way.y / (abs(way.x) + abs(way.y));  // as good as an angle here, and much cheaper
    float spoke = (way.x < 0.0 ? 2.0 - turn : turn) * (Count / 4.0);
    float seed = fract(floor(spoke) * 0.618034 + 0.5);
    float along = fract(seed * 9.0 + _Time * Speed * (0.6 + seed) - away * 0.9);
    float thick = smoothstep(0.5, 0.9, along) * smoothstep(1.0, 0.9, along) * 0.6;  // a drop with a long tail
    float off = abs(fract(spoke) - 0.5) * 2.0;
    return step(0.4, seed) * smoothstep(thick, thick * 0.3, off) * thick * 1.6;
}

void main() {
    vec2 way = (uv - _Center.xy) * vec2(_Center.z, 1) / min(_Center.z, 1.0);
    float away = length(way), outside = smoothstep(0.35, 1.0, away);
    vec3 c = texture(_MainTex, uv).rgb;
    c = mix(c, c * vec3(1.25, 1.04, 0.66), _Intensity * outside);
    if (outside > 0.0) c += vec3(1.0, 0.86, 0.45) * (Streaks(way, away) * outside * _Intensity);
    color = vec4(c, 1);
}
