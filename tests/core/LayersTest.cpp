#include "game/core/Layers.h"

#include <gtest/gtest.h>

TEST(Layers, WhoMeetsSomebodyIsMetByHim) {
    for (int layer = 0; layer < 32; layer++) {
        for (int other = 0; other < 32; other++) {
            const bool meets = Layer::MetBy(layer) & Layer::Mask(other);
            const bool isMet = Layer::MetBy(other) & Layer::Mask(layer);
            EXPECT_EQ(meets, isMet) << layer << " and " << other;
        }
    }
}
