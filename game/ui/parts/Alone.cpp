#include "game/ui/parts/Alone.h"

void Alone::HideBelow() {
    const int own = Get<Canvas>()->order;
    const size_t before = hidden.size();
    for (Canvas* canvas : Canvas::InOrder()) {
        const bool isScenery = canvas->inWorld && !canvas->inFront;
        if (canvas->order < own && !isScenery) hidden.emplace_back(*canvas);
    }
    for (size_t i = before; i < hidden.size(); i++) hidden[i]->SetEnabled(false);
}

void Alone::OnDisable() {
    for (const Ref<Canvas>& canvas : hidden) {
        if (canvas) canvas->SetEnabled(true);
    }
    hidden.clear();
}
