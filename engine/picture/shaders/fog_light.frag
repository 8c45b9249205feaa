// A light in the fog on the ground, which shines as far as the fog is thick and stays dark where it was torn.
#include "surface.glsl"
#include "noise.glsl"
#include "ground_fog.glsl"
uniform vec4 _Color;  // alpha: how strong

void main() {
    const float Soft = 0.8;  // metres before it meets something
    float room = Behind(), near = max(1.0 - length(uv * 2.0 - 1.0), 0.0);
    float thick = Gathered(distance(place.xz, _PlayerWorldPos.xz)) * (1.0 - texture(_InteractiveRT, InField(place.xz)).r);
    float billow = 0.4 + 1.2 * Noise(vec3(place.xz * 0.5 + 0.15 * clock.y, 0.3 * clock.y));
    color = vec4(_Color.rgb * _Color.rgb * (_Color.a * near * near * thick * billow * min(room / Soft, 1.0)), 0);
}
