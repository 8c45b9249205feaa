#include "game/devtools/WildPlayer.h"

#include <gtest/gtest.h>

#include "tests/TestFolder.h"

TEST(WildPlayer, AlwaysFindsAWayToFightOn) {
    const TestFolder saves;
    for (const uint64_t seed : {1, 2, 3}) EXPECT_EQ(WildPlayer(seed).Play(300), "") << "seed " << seed;
}
