// Lava that touches something. A depth picture without the lava shows what stands in it, a little wider than it is:
// lava that should lie behind that is close to it.
#include "surface.glsl"
uniform highp sampler2D _CDT;
uniform float _Heat;

float Ahead(float depth) { return 1.0 / (fromScreen[2].w * (depth * 2.0 - 1.0) + fromScreen[3].w); }

void main() {
    const float Width = 0.5, Relief = 0.3;  // metres along the view; how far crusts stand out of the lava
    vec2 pixel = gl_FragCoord.xy * screen.zw;
    float lava = 1.0 / gl_FragCoord.w, behind = Ahead(texture(_CDT, pixel).r) - lava;
    if (behind > Width || Ahead(texture(depthMap, pixel).r) < lava - Relief) discard;
    float near = 1.0 - max(behind, 0.0) / Width, lap = 0.7 + 0.3 * sin(2.0 * (place.x + place.z) + 2.5 * clock.y);
    color = vec4(vec3(1.3, 0.62, 0.12) * (near * near * lap * _Heat), 0);
}
