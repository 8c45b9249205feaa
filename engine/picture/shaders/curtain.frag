// Clay rolls over the picture in two layers, and on, until all is free again. Or it closes around a hole.
#include "cutout.glsl"
uniform float _Progress;  // 0: open, 1: closed, 2: open again
uniform vec4 _Way;        // in which it rolls: one long
uniform vec4 _Deep;       // the colour of the second layer
uniform vec4 _Hole;       // where it closes, in shares of the picture; z is 1 if it does
in vec4 at, box, tint;
out vec4 color;

// How deep within a heap of clay, whose edge is a row of lumps that has come so far. Measured in lumps.
float Within(vec2 place, float edge, float shift) {
    const float Round = 0.64;
    float lump = Round - length(vec2(fract(place.x + shift) - 0.5, place.y - edge));
    return max(edge - place.y, lump);
}

// Thumbs have pressed it flat, row by row.
float Scales(vec2 place) {
    float row = floor(place.y), away = length(vec2(fract(place.x + row * 0.5) - 0.5, fract(place.y)));
    return smoothstep(0.05, 0.0, abs(away - 0.64)) * 0.10 + place.y * 0.02;
}

void main() {
    const float Lumps = 4.5, Ink = 0.07, Layer = 0.75;  // of them beside each other; widths of lines and of a layer
    vec2 size = box.xy / min(box.x, box.y) * Lumps;
    vec2 from = (at.xy * 2.0 - 1.0) * size * 0.5, way = _Way.xy;
    vec2 place = vec2(dot(from, vec2(way.y, -way.x)), dot(from, way));
    float reach = dot(abs(way), size) * 0.5 + 1.0 + Layer;
    float come = mix(-reach, reach, min(_Progress, 1.0)), gone = mix(-reach, reach, max(_Progress - 1.0, 0.0));
    vec2 rolled = place;
    if (_Hole.z > 0.0) {  // the heap's edge is a ring of lumps, and lies the deeper the nearer it is to the middle
        const float Ring = 9.0, Turn = 6.2831853;
        vec2 middle = (_Hole.xy * 2.0 - 1.0) * size * 0.5, away = from - middle;
        place = vec2(atan(away.x, away.y) / Turn * Ring, -length(away));
        come = mix(-length(abs(middle) + size * 0.5) - 1.0, 1.0 + Layer, min(_Progress, 1.0));
    }
    float first = min(Within(place, come, 0.0), -Within(rolled, gone, 0.5));
    float second = min(Within(place, come - Layer, 0.5), -Within(rolled, gone + Layer, 0.0));
    float blur = fwidth(rolled.y) + fwidth(rolled.x);
    vec3 paint = mix(tint.rgb, _Deep.rgb * (1.0 - Scales(place)), smoothstep(0.0, blur, second));
    float line = max(smoothstep(Ink + blur, Ink, first), smoothstep(Ink * 0.5 + blur, Ink * 0.5, abs(second)));
    paint = mix(paint, vec3(0.106, 0.063, 0.188), line);
    color = vec4(paint, 1) * (smoothstep(0.0, blur, first) * tint.a * Kept());
}
