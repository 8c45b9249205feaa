// A beam of light that begins in the middle of the lower edge and fades upwards. It brightens and covers little.
#include "cutout.glsl"
in vec4 at, tint;
out vec4 color;

void main() {
    float aside = abs(at.x * 2.0 - 1.0), up = at.y;
    float light = clamp((0.12 + 0.75 * up - aside) * 4.0, 0.0, 1.0) * (1.0 - up) * tint.a * Kept();
    color = vec4(tint.rgb * light, light * 0.4);
}
