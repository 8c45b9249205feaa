#include "game/core/Layers.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/physics/Physics.h"

TEST(Layers, WhoMeetsSomebodyIsMetByHim) {
    World world;
    Layer::ApplyToPhysics();
    for (int layer = 0; layer < Physics::LayerCount; layer++) {
        for (int other = 0; other < Physics::LayerCount; other++) {
            const bool meets = Layer::MetBy(layer) & Layer::Mask(other);
            EXPECT_EQ(meets, Physics::Meets(layer, other)) << layer << " and " << other;
        }
    }
}
