// Time stands still, but for the hero: the world is cold and dim beyond a ring that runs away from him.
uniform sampler2D _MainTex, _Hero;
uniform float _Intensity;
uniform vec4 _Center;  // where he is; width by height
in vec2 uv;
out vec4 color;

void main() {
    const float Radius = 0.34, Width = 0.08, Darker = 0.4;
    vec2 way = (uv - _Center.xy) * vec2(_Center.z, 1) / min(_Center.z, 1.0);
    float away = length(way), ring = away - Radius * (2.0 - _Intensity);
    float lens = max(1.0 - abs(ring) / Width, 0.0) * _Intensity;
    vec3 c = texture(_MainTex, uv - (uv - _Center.xy) * (lens * lens * 0.12)).rgb;
    vec3 cold = mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, 0.35) * vec3(0.62, 0.80, 1.15) * (1.0 - Darker * 0.5);
    float outside = smoothstep(-Width, Width, ring) * (1.0 - texture(_Hero, uv).r);
    c = mix(c, cold, outside * _Intensity) + vec3(0.25, 0.5, 0.7) * (lens * lens * lens * 0.5);
    color = vec4(c, 1);
}
