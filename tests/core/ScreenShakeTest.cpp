#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/CameraShake.h"
#include "game/core/EventManager.h"
#include "game/core/ScreenShakeController.h"
#include "tests/LogWatch.h"

namespace {
class ScreenShake : public testing::Test {
protected:
    World world;
    LogWatch log;
    Camera& camera = Camera::CreateMain();
    ScreenShakeController& controller = Object::Create("shakes").Add<ScreenShakeController>();

    ScreenShake() { controller.object.SetActive(true); }
};
}  // namespace

TEST_F(ScreenShake, EveryKindMovesTheView) {
    for (ScreenShakeType type : MembersOf<ScreenShakeType>) {
        CameraShake::StopAll();
        controller.ActiveScreenShake(type);
        world.Frame();
        EXPECT_GT(Length(CameraShake::Now()), 0) << NameOf(type);
    }
    EXPECT_TRUE(log.warnings.empty());
}

TEST_F(ScreenShake, TheViewClosesInOnADyingHeroAndOpensWhenHeIsBackOrLost) {
    for (EventWith<> next :
         {EventWith<>(EventName::onPlayerRevive), EventWith<>(EventName::onChapterEndOrRestartRun)}) {
        EventManager::TriggerEvent(EventName::OnPlayerDie);
        world.Simulate(0.3f);
        EXPECT_LT(camera.zoom, 0);
        EventManager::TriggerEvent(next);
        world.Simulate(1);
        EXPECT_EQ(camera.zoom, 0);
    }
    EXPECT_TRUE(log.errors.empty());
}
