#include "cutout.glsl"
#include "signs.glsl"
uniform sampler2D picture;
uniform sampler2D letters;
in vec4 at, box, tint, edge;
out vec4 color;

vec4 Letter() {
    float inside = texture(letters, at.xy).r;
    // an outline is thicker below, as if the letter stood up from the page
    if (box.w > 0.0) inside = max(inside, texture(letters, at.xy + vec2(0, box.w)).r);
    inside += style.y - 0.5;
    float blur = max(fwidth(inside) * 0.7, 0.01);
    return vec4(tint.rgb, 1) * (tint.a * smoothstep(-blur, blur, inside));
}

vec4 Plate() {
    float outside = RoundBox(at.zw, box.xy, box.z);
    float blur = fwidth(outside) * 0.5 + 1e-5;
    float cover = smoothstep(blur, -blur, outside);
    if (style.y < 360.0) {
        float turn = degrees(atan(at.z, at.w));
        cover *= step(turn < 0.0 ? turn + 360.0 : turn, style.y);
    }
    vec4 fill = tint;
    if (style.x > 1.5) fill *= texture(picture, at.xy);
    vec4 paint = vec4(fill.rgb, 1) * fill.a;
    if (box.w > 0.0) {
        float line = smoothstep(-blur, blur, outside + box.w) * edge.a;
        paint = mix(paint, vec4(edge.rgb, 1), line);
    }
    return paint * cover;
}

/// Its edge lies around the shape and fills its holes.
vec4 Sign() {
    float size = min(box.x, box.y) - box.w;
    vec2 outside = SignAt(at.zw / size, int(style.x + 0.5) - 3) * size;
    vec2 blur = fwidth(at.zw) * 0.6 + 1e-5;
    float face = smoothstep(blur.x, -blur.x, outside.y), cover = smoothstep(blur.x, -blur.x, outside.x - box.w);
    float ink = box.w > 0.0 ? edge.a * cover * (1.0 - face) : 0.0;
    return vec4(tint.rgb, 1) * tint.a * face + vec4(edge.rgb, 1) * ink;
}

void main() {
#ifdef SIGNS
    color = Sign();
#else
    color = style.x < 0.5 ? Letter() : Plate();
#endif
    color *= Kept();
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), style.z);
}
