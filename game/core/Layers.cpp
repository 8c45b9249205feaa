#include "game/core/Layers.h"

#include "engine/physics/Physics.h"

void Layer::ApplyToPhysics() {
    for (int layer = 0; layer < Physics::LayerCount; layer++) {
        for (int other = layer; other < Physics::LayerCount; other++) {
            Physics::SetMeets(layer, other, MetBy(layer) & Mask(other));
        }
    }
}
