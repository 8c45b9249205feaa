// What a check of the page may ask.
#include <emscripten/emscripten.h>

#include <cmath>

#include "engine/cameras/Screen.h"
#include "engine/interface/Area.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "game/run/ChapterController.h"

/// Module._HeroPlace(0) for x, 1 for y, 2 for z.
extern "C" EMSCRIPTEN_KEEPALIVE float HeroPlace(int axis) {
    const Object* hero = Scene::Current() ? Scene::Current()->FindByTag("Player") : nullptr;
    return hero ? hero->transform.Position()[axis] : NAN;
}

extern "C" EMSCRIPTEN_KEEPALIVE bool IsRunOn() {
    const auto* run = ChapterController::Instance();
    return run && run->IsWaveRunning();
}

/// Where the thing to press lies, as a share of the page from its left or its top. NaN if there is none.
extern "C" EMSCRIPTEN_KEEPALIVE float MainButtonPlace(int axis) {
    const Object* button = Interface::Focused();
    const Area* area = button ? button->Get<Area>() : nullptr;
    if (!area) return NAN;
    const Vec2 place = area->PixelOf() / Screen::Size();
    return axis == 0 ? place.x : 1 - place.y;
}
