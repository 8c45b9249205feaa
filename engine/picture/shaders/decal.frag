// One stain more on a picture of the ground. It holds square roots of light, multiplied by its cover, so that dark
// colours stay smooth; alpha: cover.
uniform sampler2D _MainTex, _DecalTex;
uniform vec4 _Color;
uniform vec4 _Middle, _Sides;  // from shares of the picture to the stain's own square, -1 to 1
in vec2 uv;
out vec4 color;

void main() {
    vec2 away = uv - _Middle.xy, at = vec2(dot(away, _Sides.xy), dot(away, _Sides.zw));
    float cover = _Color.a * texture(_DecalTex, at * 0.5 + 0.5).a * step(max(abs(at.x), abs(at.y)), 1.0);
    vec4 before = texture(_MainTex, uv);
    color = vec4(sqrt(mix(before.rgb * before.rgb, _Color.rgb, cover)), mix(before.a, 1.0, cover));
}
