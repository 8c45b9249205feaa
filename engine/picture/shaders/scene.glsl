// What is the same for everything that one camera draws.
layout(std140) uniform Scene {
    mat4 viewProjection;
    mat4 fromScreen;      // clip space back to the world
    mat4 toSun;           // the world to the shadow map, 0 to 1
    vec4 eye;             // w: metres that one pixel covers at a distance of one metre
    vec4 sunFrom;
    vec4 sun;
    vec4 sky;
    vec4 floorLight;
    vec4 rim;
    vec4 fog;             // w: how dense it gets
    vec4 fogRange;        // start, 1 / (end - start)
    vec4 shadows;         // size of a texel, strength, clouds, width of the soft edge in texels
    vec4 cloudPlace;      // shadow map to cloud picture: scale, offset
    vec4 heart;           // shadow map place of the eye's rest, metres across the map
    vec4 clock;           // unscaled time, game time
    vec4 screen;          // width, height and their inverses
    vec4 lampCount;
    vec4 lampPlace[16];   // w: reach
    vec4 lampLight[16];
};
