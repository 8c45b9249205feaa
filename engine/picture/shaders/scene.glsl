// What is the same for everything that one camera draws.
layout(std140) uniform Scene {
#include "scene_values.glsl"
};
