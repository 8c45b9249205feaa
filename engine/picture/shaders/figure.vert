// Clay figures, props and ground: one draw for all instances of a model at one level of detail.
#include "scene.glsl"
#include "noise.glsl"
#include "clay.glsl"
#include "fog.glsl"
#include "instance.glsl"
layout(location = 10) in vec4 tint;
layout(location = 11) in vec4 flash;
layout(location = 12) in vec4 glow;
layout(location = 13) in vec4 enchanted;  // gold, ice, shock, alpha: 1 for the ground, 0.5 for what stands on it

#ifdef PIXEL_LIGHT
out vec3 sunPlace, place, normal, restPlace, shine;
out vec4 clayColor, claySurface;
#else
uniform sampler2D cloudMap;
#include "clouds.glsl"
out vec3 sunPlace, inShade, inSun;
out float upward;
#endif

void main() {
    vec3 at, facing;
    PlaceVertex(at, facing);
    gl_Position = viewProjection * vec4(at, 1);
    vec3 toEye = eye - at;
    float away = length(toEye);
    toEye /= away;
    Clay clay = Clay(vertexColor.rgb * vertexColor.rgb * tint.rgb, vec3(0), vertexColor.a, vertexSurface.x, vertexSurface.y);
    clay = Flash(clay, facing, toEye, flash, glow);
#ifdef ENCHANTED
    clay = Enchant(clay, facing, vertexPlace, enchanted);
#endif
    if (enchanted.a * (snow + wet) > 0.0) clay = Weather(clay, at, facing);
    sunPlace = (toSun * vec4(at + facing * 0.02, 1)).xyz;
#ifdef PIXEL_LIGHT
    place = at;
    normal = facing;
    restPlace = vertexPlace;
    shine = clay.shine;
    clayColor = vec4(clay.color, enchanted.a);
    claySurface = vec4(clay.shade, clay.glow, clay.gloss, 0);
#else
    upward = facing.y;
    if (enchanted.a * corruptRadius > 0.0) clay = Corrupt(clay, at);
    float hidden = FogAt(away);
    inShade = mix(InShade(clay, at, facing, toEye, 0.1), fog, hidden);
    inSun = InSun(clay, facing, 1.0) * ((1.0 - hidden) * CloudLight(sunPlace.xy));
#endif
}
