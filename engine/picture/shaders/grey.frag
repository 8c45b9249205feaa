// All colour is gone, but for the hero's and the red that warns of danger.
uniform sampler2D _MainTex, _Hero;
uniform float _Intensity;
in vec2 uv;
out vec4 color;

void main() {
    vec3 c = texture(_MainTex, uv).rgb;
    float danger = smoothstep(0.3, 0.55, c.r - max(c.g, c.b));
    float kept = max(texture(_Hero, uv).r, danger);
    vec3 grey = dot(c, vec3(0.3, 0.59, 0.11)) * vec3(0.80, 0.82, 0.92);
    color = vec4(mix(c, grey, _Intensity * (1.0 - kept)), 1);
}
