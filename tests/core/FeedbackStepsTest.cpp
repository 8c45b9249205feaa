#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/feedback/FeedbackSequence.h"
#include "engine/files/Json.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/HapticController.h"
#include "tests/LogWatch.h"

namespace {
struct Bomb : Component {
    Feedback burst{*this, "steps/burst"};
};
}  // namespace

TEST(FeedbackSteps, AFeedbackShowsEffectsAndTextsWhereItPlays) {
    World world;
    LogWatch log;
    Object& haptics = Object::Create("haptics");
    haptics.Add<HapticController>();
    for (Object* manager : {&EffectPoolingManager::Build(), &FloatingTextPoolingManager::Build(), &haptics}) {
        manager->SetActive(true);
    }
    FeedbackSequence::AddFile("steps", Json::Parse("steps", R"({"burst": [
        {"effect": "superBomb_Effect_Pool"}, {"text": "BOOM", "color": "Execute_Color"}, {"haptic": "Heavy"}]})"));
    Object& bomb = Object::Create("bomb");
    bomb.Add<Bomb>();
    bomb.transform.SetPosition({3, 0, 4});
    bomb.SetActive(true);
    bomb.Get<Bomb>()->burst.Play();

    EXPECT_TRUE(log.errors.empty());
    const Object* effect = world.scene.FindByName("superBomb_Effect_Pool-0");
    const auto* text = world.scene.Find<FloatingText>();
    ASSERT_TRUE(effect && text);
    EXPECT_EQ(effect->transform.Position(), bomb.transform.Position());
    EXPECT_EQ(text->text, "BOOM");
    EXPECT_EQ(text->transform.Position(), bomb.transform.Position());
}
