// Clay figures, props and ground: one draw for all instances of a model at one level of detail.
#include "scene.glsl"
#ifdef ENCHANTED
#include "noise.glsl"
#endif
#include "clay.glsl"
#include "instance.glsl"
#ifndef PIXEL_LIGHT
#include "clouds.glsl"
#endif
layout(location = 10) in vec4 tint;
layout(location = 11) in vec4 flash;      // light; alpha: how much it covers
layout(location = 12) in vec4 glow;       // light; alpha: 1 fills the middle, 0 leaves only the edges
layout(location = 13) in vec4 enchanted;  // gold, ice, shock, alpha: 1 for the ground

#ifdef PIXEL_LIGHT
out vec3 sunPlace, place, normal, restPlace, ownLight;
out vec4 clayColor, claySurface;
#elif defined(GROUND)
out vec3 sunPlace, inShade, inSun;
#else
out vec3 light;  // shadows fall on the ground only: on small figures nobody misses them
#endif

#ifdef ENCHANTED
// Turned to gold, frozen, or struck by lightning.
void Enchant(inout Clay clay, inout vec3 light, vec3 normal) {
    float bright = dot(clay.color, vec3(0.3, 0.59, 0.11));
    clay.color = mix(clay.color, vec3(1.0, 0.56, 0.07) * (0.35 + 0.9 * sqrt(bright)), enchanted.x);
    clay.gloss = mix(clay.gloss, 1.0, max(enchanted.x, enchanted.y * 0.8));
    clay.color = mix(clay.color, mix(vec3(0.16, 0.45, 0.85), vec3(0.75, 0.95, 1.0), clamp(normal.y + bright, 0.0, 1.0)),
                     enchanted.y * 0.85);
    float arc = Noise(vertexPlace * 7.0 + vec3(0, clock.x * 9.0, 0));
    light += enchanted.z * (vec3(0.05, 0.15, 0.4) + vec3(0.4, 1.1, 2.4) * smoothstep(0.1, 0.0, abs(arc - 0.5)));
}
#endif

void Flash(inout Clay clay, inout vec3 light, vec3 normal, vec3 toEye) {
    float edge = 1.0 - max(dot(normal, toEye), 0.0);
    float cover = flash.a * mix(edge, 1.0, glow.a);
    clay.color = mix(clay.color, min(flash.rgb, vec3(1)), cover);
    light += (flash.rgb * cover * mix(1.6 * edge, 0.42, glow.a) + glow.rgb * (0.35 + edge)) * (0.4 + 0.6 * clay.shade);
}

void main() {
    vec3 at, facing;
    PlaceVertex(at, facing);
    gl_Position = viewProjection * vec4(at, 1);
    Clay clay = Clay(vertexColor.rgb * vertexColor.rgb * tint.rgb, vertexColor.a, vertexSurface.x, vertexSurface.y);
    vec3 toEye = eye.xyz - at, shine = vec3(0);
    float away = length(toEye);
    toEye /= away;
#ifdef ENCHANTED
    Enchant(clay, shine, facing);
#endif
    Flash(clay, shine, facing, toEye);
    vec3 fromSun = (toSun * vec4(at + facing * 0.02, 1)).xyz;
#ifdef PIXEL_LIGHT
    sunPlace = fromSun;
    place = at;
    normal = facing;
    restPlace = vertexPlace;
    ownLight = shine;
    clayColor = vec4(clay.color, enchanted.a);
    claySurface = vec4(clay.shade, clay.glow, clay.gloss, 0);
#else
    float hidden = FogAt(away);
    shine += Lamps(clay, at, facing);
#ifdef GROUND
    sunPlace = fromSun;
    inShade = mix(shine + InShade(clay, facing, toEye, 0.1), fog.rgb, hidden);
    inSun = InSun(clay, facing, toEye, 1.0) * ((1.0 - hidden) * CloudLight(fromSun.xy));
#else
    shine += InShade(clay, facing, toEye, 1.0) + InSun(clay, facing, toEye, 0.9 * CloudLight(fromSun.xy));
    light = mix(shine, fog.rgb, hidden);
#endif
#endif
}
