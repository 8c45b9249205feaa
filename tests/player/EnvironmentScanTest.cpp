#include <gtest/gtest.h>

#include "engine/visuals/ModelRenderer.h"
#include "game/events/NavigationHandler.h"
#include "game/player/EnvironmentScanHandler.h"
#include "game/ui/run/GamePlayUIHandler.h"
#include "tests/TestArena.h"

TEST(EnvironmentScan, LeadsToTheTopOfTheNearestThingToClimb) {
    TestArena arena;
    auto& scan = arena.hero.object.Add<EnvironmentScanHandler>();
    auto& arrow = *NavigationHandler::Instance();
    scan.CheckEventTypeAndHandleAction();
    EXPECT_FALSE(arrow.target);
    EXPECT_EQ(GamePlayUIHandler::Instance()->RedMessage(), "Reach the target now");

    arena.AddBlock({12, 0, 0}, {4, 9, 4});
    Object& near = arena.AddBlock({-6, 0, 0}, {4, 2, 4});
    Object& chimney = near.CreateChild("chimney");
    const Bounds bounds = chimney.Add<ModelRenderer>("barrel").WorldBounds();
    chimney.transform.SetLocalPosition({1, 2, 0});
    chimney.SetActive(true);
    scan.CheckEventTypeAndHandleAction();
    const Ref<Object> first = arrow.target;
    ASSERT_TRUE(first);
    EXPECT_LT(Distance(first->transform.Position(), {-5, 2 + bounds.Max().y, 0}), 0.1f);

    scan.CheckEventTypeAndHandleAction();
    arena.Frame();
    EXPECT_FALSE(first);  // the next mark takes its place
    scan.TriggerVFXAndClear();
    EXPECT_FALSE(arrow.target);
    EXPECT_FALSE(scan.GetTargetObjTransform()->IsActive());
}
