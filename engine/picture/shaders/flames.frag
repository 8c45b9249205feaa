// He burns: flames lick into the picture from its edges.
#include "noise.glsl"
uniform sampler2D _MainTex;
uniform float _Intensity, _Time;
uniform vec4 _Center;  // z: width by height
in vec2 uv;
out vec4 color;

void main() {
    const float Reach = 0.09, Rise = 1.4;
    vec2 size = vec2(_Center.z, 1) / min(_Center.z, 1.0), place = uv * size, inside = min(place, size - place);
    float depth = min(inside.x, inside.y) / Reach;
    vec3 c = texture(_MainTex, uv).rgb;
    if (depth < 1.0) {
        float tongue = Noise(vec3(place.x * 16.0, place.y * 9.0 - _Time * Rise * 3.0, _Time * 0.8));
        float heat = (tongue * 1.5 - 0.25 - depth) * _Intensity;
        vec3 flame = mix(vec3(1.0, 0.42, 0.08), vec3(1.0, 0.86, 0.35), smoothstep(0.25, 0.6, heat));
        c = mix(c, flame, smoothstep(0.0, 0.2, heat) * 0.75);
    }
    color = vec4(c, 1);
}
