#include <gtest/gtest.h>

#include "engine/visuals/ModelRenderer.h"
#include "game/events/NavigationHandler.h"
#include "game/player/EnvironmentScanHandler.h"
#include "game/ui/run/GamePlayUIHandler.h"
#include "tests/TestArena.h"

TEST(EnvironmentScan, LeadsToTheTopOfTheNearestThingToClimb) {
    TestArena arena;
    auto& scan = *EnvironmentScanHandler::Instance();
    auto& arrow = *NavigationHandler::Instance();
    scan.CheckEventTypeAndHandleAction();
    EXPECT_FALSE(arrow.target);

    arena.AddBlock({12, 0, 0}, {4, 9, 4});
    Object& near = arena.AddBlock({-6, 0, 0}, {4, 2, 4});
    Object& chimney = near.CreateChild("chimney");
    const Bounds bounds = chimney.Add<ModelRenderer>("barrel").WorldBounds();
    chimney.transform.SetLocalPosition({1, 2, 0});
    chimney.SetActive(true);
    scan.CheckEventTypeAndHandleAction();
    EXPECT_EQ(GamePlayUIHandler::Instance()->RedMessage(), "Reach the target now");
    const Ref<Object> first = arrow.target;
    ASSERT_TRUE(first);
    EXPECT_LT(Distance(first->transform.Position(), {-5, 2.1f + bounds.Max().y, 0}), 0.1f);

    scan.CheckEventTypeAndHandleAction();
    arena.Frame();
    EXPECT_FALSE(first);  // the next mark takes its place
    scan.TriggerVFXAndClear();
    EXPECT_FALSE(arrow.target);
    EXPECT_FALSE(scan.GetTargetObjTransform()->IsActive());
}

TEST(EnvironmentScan, ChoosesWhatHeCanLiveOn) {
    TestArena arena;
    auto& scan = *EnvironmentScanHandler::Instance();
    const auto chosen = [&] {
        const Object* mark = scan.StartScanNearestHighestPoint();
        return mark ? Flat(mark->transform.Position()) : Zero;
    };
    arena.AddBlock({2, 0, 0}, {3, 1, 3});   // too low
    arena.AddBlock({-2, 0, 0}, {1, 3, 6});  // too narrow
    EXPECT_EQ(chosen(), Zero);
    arena.AddBlock({0, 0, 8}, {3, 2, 3});
    EXPECT_EQ(chosen(), Vec3(0, 0, 8));
    arena.AddBlock({0, 0, -11}, {3, 2, 3});
    EXPECT_EQ(chosen(), Vec3(0, 0, 8));
    arena.AddBlock({7, 0, -11}, {3, 2, 3});
    EXPECT_EQ(chosen(), Vec3(0, 0, -11)) << "from there he can jump on";
}
