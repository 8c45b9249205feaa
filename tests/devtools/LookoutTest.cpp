#include "game/devtools/Lookout.h"

#include <gtest/gtest.h>

#include "tests/LogWatch.h"
#include "tests/RealRun.h"

TEST(Lookout, NamesOnceWhoeverHasLeftTheWorld) {
    RealRun run(SpawnCommand{.waveDuration = 100});
    run.LetNobodyDie();
    Object::Create("Lookout").Add<Lookout>().object.SetActive(true);
    run.Simulate(3);
    const LogWatch log;
    Object& house = Arena::BuildBlock({6, 6, 6});
    house.transform.SetPosition(run.hero.transform.Position());
    house.SetActive(true);
    run.hero.IsHeldByEvent = true;  // or he would climb out
    run.Simulate(10);
    ASSERT_EQ(log.errors.size(), 1u);
    EXPECT_TRUE(log.Said("PlayerController: is in a wall at ")) << log.errors[0];
}
