// Thick fog that drifts over the ground, parts before whoever wades through it, and glows where it is torn.
#include "surface.glsl"
uniform sampler2D _NoiseTex, _InteractiveRT;
uniform vec4 _MainColor, _DeepColor, _EerieColor, _InteractiveCenter, _PlayerWorldPos, _FlowOffset1, _FlowOffset2;
uniform float _EerieIntensity, _FogDensity, _FogOpacity, _FogContrast, _DepthSoftness, _EdgeFadeDistance;
uniform float _NearFogDistance, _FarFogDistance, _FarFogDensityBoost, _AltitudeFactor, _AltitudeDensityBoost;
uniform float _NoiseScale1, _NoiseScale2, _DistortionStrength, _InteractionStrength, _TrailTurbulence;
uniform float _InteractiveSize, _EventFogRadius, _EventFogFeather, _EventFogFade;

void main() {
    float room = Behind();
    vec2 at = place.xz, field = (at - _InteractiveCenter.xy) / _InteractiveSize + 0.5;
    vec2 edge = 0.5 - abs(field - 0.5);
    float away = distance(at, _PlayerWorldPos.xz);
    float cover = clamp(room / _DepthSoftness, 0.0, 1.0) * clamp(min(edge.x, edge.y) / _EdgeFadeDistance, 0.0, 1.0) *
                  clamp((away - _EventFogRadius) / _EventFogFeather + step(_EventFogRadius, 0.01), 0.0, 1.0) *
                  _EventFogFade;
    if (cover <= 0.0) discard;

    float torn = texture(_InteractiveRT, field).r;
    float billow = texture(_NoiseTex, at * _NoiseScale1 + _FlowOffset1.xy).r;
    float wisp = texture(_NoiseTex, at * _NoiseScale2 + _FlowOffset2.xy + billow * _DistortionStrength +
                                        torn * _TrailTurbulence).r;
    float swirl = clamp((wisp - 0.5) * _FogContrast * 3.0 + 0.5, 0.0, 1.0);
    float far = clamp((away - _NearFogDistance) / (_FarFogDistance - _NearFogDistance), 0.0, 1.0);
    float dense = _FogDensity * mix(0.25, 0.95, swirl) +
                  far * (_FarFogDensityBoost + _AltitudeDensityBoost * _AltitudeFactor);
    float open = clamp(torn * _InteractionStrength * 1.4, 0.0, 1.0);
    dense = min(dense, 1.0) * (1.0 - 0.95 * open);

    vec3 light = mix(_DeepColor.rgb, _MainColor.rgb, swirl * (1.0 - 0.45 * far));
    light += _EerieColor.rgb * (_EerieIntensity * 0.5 * open * (1.0 - open) * swirl);
    color = vec4(light, 1) * (dense * cover * _FogOpacity);
}
