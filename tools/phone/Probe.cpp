// What a check of the page may ask: Module._HeroPlace(0) for x, 1 for y, 2 for z.
#include <emscripten/emscripten.h>

#include <cmath>

#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"

extern "C" EMSCRIPTEN_KEEPALIVE float HeroPlace(int axis) {
    const Object* hero = Scene::Current() ? Scene::Current()->FindByTag("Player") : nullptr;
    return hero ? hero->transform.Position()[axis] : NAN;
}
