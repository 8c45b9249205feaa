// Thick fog that drifts over the ground, parts before whoever wades through it, and glows where it is torn. It covers
// the whole picture: what is the same for all pixels comes ready to be multiplied and added.
#include "surface.glsl"
#include "ground_fog.glsl"
uniform sampler2D _NoiseTex;
uniform vec4 _MainColor, _DeepColor, _EerieColor;
uniform float _FogOpacity;
uniform vec4 _FlowOffsets;  // of both layers of noise
uniform vec4 _Noise;        // scales of both, how much the first bends the second, and how much a trail does
uniform vec4 _Density;      // least, in a swirl, far away; contrast
uniform vec4 _Fades;        // where it meets things, at its edge; far away: scale, offset

void main() {
    float depth = texelFetch(depthMap, ivec2(gl_FragCoord.xy), 0).r * 2.0 - 1.0;
    float room = 1.0 / (fromScreen[2].w * depth + fromScreen[3].w) - 1.0 / gl_FragCoord.w;
    vec2 at = place.xz, field = InField(at), fromEdge = 0.5 - abs(field - 0.5);
    float away = distance(at, _PlayerWorldPos.xz);
    vec2 covers = clamp(vec2(room, min(fromEdge.x, fromEdge.y)) * _Fades.xy, 0.0, 1.0);

    float torn = texture(_InteractiveRT, field).r;
    float billow = texture(_NoiseTex, at * _Noise.x + _FlowOffsets.xy).r;
    float wisp = texture(_NoiseTex, at * _Noise.y + _FlowOffsets.zw + (billow * _Noise.z + torn * _Noise.w)).r;
    float swirl = clamp((wisp - 0.5) * _Density.w + 0.5, 0.0, 1.0);
    float far = clamp(away * _Fades.z + _Fades.w, 0.0, 1.0), open = min(torn * 1.4, 1.0);
    float dense = min(_Density.x + _Density.y * swirl + _Density.z * far, 1.0) * (1.0 - 0.95 * open);
    vec3 light = mix(_DeepColor.rgb, _MainColor.rgb, swirl - 0.45 * swirl * far) +
                 _EerieColor.rgb * (open * (1.0 - open) * swirl);
    color = vec4(light, 1) * (dense * covers.x * covers.y * Gathered(away) * _FogOpacity);
}
