// One step of what pushes fog aside: it closes and spreads, stays where it was in the world, and opens anew along the
// way of each obstacle.
uniform sampler2D _MainTex;
uniform vec4 _UVOffset;
uniform float _DissipationSpeed, _DiffusionSpeed, _DeltaTime, _ObstacleCount;
uniform vec4 _ObstaclesPos[32];   // where it is and where it was, in shares of the area
uniform vec4 _ObstaclesData[32];  // radius, strength
in vec2 uv;
out vec4 color;

void main() {
    const float Texel = 1.0 / 256.0, Spread = 15.0;
    vec2 from = uv + _UVOffset.xy;
    float here = texture(_MainTex, from).r;
    float around = texture(_MainTex, from + vec2(Texel, 0)).r + texture(_MainTex, from - vec2(Texel, 0)).r +
                   texture(_MainTex, from + vec2(0, Texel)).r + texture(_MainTex, from - vec2(0, Texel)).r;
    float field = mix(here, 0.25 * around, min(_DiffusionSpeed * _DeltaTime * Spread, 1.0));
    field = max(0.0, field - _DissipationSpeed * _DeltaTime);
    for (int i = 0; i < int(_ObstacleCount); i++) {
        vec2 start = _ObstaclesPos[i].zw, way = _ObstaclesPos[i].xy - start;
        float along = clamp(dot(uv - start, way) / max(dot(way, way), 1e-9), 0.0, 1.0);
        float away = distance(uv, start + way * along) / _ObstaclesData[i].x;
        field = max(field, min(_ObstaclesData[i].y * smoothstep(1.0, 0.2, away), 1.0));
    }
    color = vec4(field, 0, 0, 1);
}
