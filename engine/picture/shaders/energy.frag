// Bands of light that climb over a figure from one end to the other, torn like flames.
#include "scene.glsl"
#include "noise.glsl"
#include "fog.glsl"
uniform vec4 _LocalBoundsMinimum, _LocalBoundsMaximum;
uniform vec4 _Color;  // alpha: how strong
uniform float _GRADIENT_AXIS_X, _GRADIENT_AXIS_Y, _GRADIENT_AXIS_Z, _UV_DIRECTION_X, _UV_DIRECTION_Y, _UV_DIRECTION_Z;
in vec3 restPlace, place, normal;
out vec4 color;

void main() {
    vec3 size = max(_LocalBoundsMaximum.xyz - _LocalBoundsMinimum.xyz, 0.01);
    vec3 share = (restPlace - _LocalBoundsMinimum.xyz) / size;
    float along = dot(share, vec3(_GRADIENT_AXIS_X, _GRADIENT_AXIS_Y, _GRADIENT_AXIS_Z));
    float across = dot(share, vec3(_UV_DIRECTION_X, _UV_DIRECTION_Y, _UV_DIRECTION_Z));
    float torn = Noise(vec3(across * 5.0, along * 4.0 - clock.y * 1.2, 3.0));
    float band = fract(along * 1.5 + 0.45 * torn - clock.y * 0.6);
    band = smoothstep(0.0, 0.55, band) * smoothstep(1.0, 0.85, band);
    float edge = 1.0 - max(dot(normalize(normal), normalize(eye - place)), 0.0);
    float light = _Color.a * band * (0.35 + 0.65 * edge) * (1.0 - FogAt(distance(eye, place)));
    color = vec4(_Color.rgb * _Color.rgb * light, 0);
}
