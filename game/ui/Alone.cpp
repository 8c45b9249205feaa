#include "game/ui/Alone.h"

void Alone::OnEnable() {
    const int own = Get<Canvas>()->order;
    for (Canvas* canvas : Canvas::InOrder()) {
        const bool isScenery = canvas->inWorld && !canvas->inFront;
        if (canvas->order < own && !isScenery) hidden.emplace_back(*canvas);
    }
    for (const Ref<Canvas>& canvas : hidden) canvas->SetEnabled(false);
}

void Alone::OnDisable() {
    for (const Ref<Canvas>& canvas : hidden) {
        if (canvas) canvas->SetEnabled(true);
    }
    hidden.clear();
}
