#include "game/core/Helper.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/cameras/Camera.h"
#include "engine/physics/Collider.h"
#include "game/core/Explosions.h"
#include "game/core/ITakeDamage.h"
#include "game/core/TimeRamp.h"
#include "game/enemies/EnemyData.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"

namespace {
/// Counts its hits; what else happens then is up to the story.
class Dummy : public Component, public ITakeDamage {
public:
    int hits = 0;
    Callback<void()> onHit;

    bool IsAlive() const override { return true; }
    void TakeDamage(const Blow& blow) override {
        EXPECT_EQ(blow.data.weaponType, ProjectileType::None);
        hits++;
        if (onHit) onHit();
    }
    Vec3 GetWorldPos() const override { return transform.Position(); }
};

class Fight : public testing::Test {
protected:
    World world;
    std::vector<Dummy*> crowd;

    Fight() { Hero::Build().SetActive(true); }
    void AddCrowd(int count, const Vec3& position = Zero) {
        for (int i = 0; i < count; i++) {
            Object& enemy = Object::Create("zombie");
            enemy.SetLayer(Layer::Enemy);
            enemy.Add<SphereCollider>();
            enemy.transform.SetPosition(position + Vec3(float(i) * 0.1f, 0, 0));
            crowd.push_back(&enemy.Add<Dummy>());
            enemy.SetActive(true);
        }
    }
    int Hits() const {
        int hits = 0;
        for (const Dummy* dummy : crowd) hits += dummy->hits;
        return hits;
    }
};
}  // namespace

TEST_F(Fight, ALevelUpShockWaveHitsFiveAtATimeInGameTime) {
    AddCrowd(12);
    Time::OpenPause("level up");
    Explosions::ActiveExplosionWhenLevelUp();
    world.Simulate(0.5f);
    EXPECT_EQ(Hits(), 5);
    Time::ClosePause("level up");
    for (int expected : {10, 12, 12}) {
        world.Frame();
        EXPECT_EQ(Hits(), expected);
    }
}

TEST_F(Fight, ASecondBlastLeavesTheTargetsOfTheFirstAlone) {
    AddCrowd(7);
    Explosions::ActiveExplosionWhenLevelUp();
    AddCrowd(7, {100, 0, 0});
    Explosions::ActiveExplosionForInteractableObject({100, 0, 0});
    world.Simulate(0.1f);
    for (const Dummy* dummy : crowd) EXPECT_EQ(dummy->hits, 1);
}

TEST_F(Fight, AnExplosionHurtsTenEvenIfItSetsOffAnother) {
    AddCrowd(15);
    AddCrowd(3, {50, 0, 0});
    crowd[0]->onHit = [] { Explosions::TriggerExplosion({50, 0, 0}, 3, 10); };
    Explosions::TriggerExplosion(Zero, 5, 10);
    EXPECT_EQ(Hits(), crowd[0]->hits == 1 ? 13 : 10);
}

TEST_F(Fight, TheReviveBlastSparesBossesAndElites) {
    AddCrowd(3);
    crowd[0]->object.Add<EnemyData>().isBoss = true;
    crowd[1]->object.Add<EnemyData>().isElite = true;
    crowd[2]->object.Add<EnemyData>();
    Explosions::ExplodeWhenPlayerRevive(Zero, 15, 9999);
    EXPECT_EQ(crowd[0]->hits + crowd[1]->hits, 0);
    EXPECT_EQ(crowd[2]->hits, 1);
}

TEST_F(Fight, TimeSpeedsUpFromAStandstill) {
    LerpTimeScale(*PlayerController::Instance(), 0, 1, 0.1f);
    EXPECT_LT(Time::Scale(), 0.5f);
    world.Simulate(0.05f);
    EXPECT_NEAR(Time::Scale(), 0.6f, 0.2f);
    world.Simulate(0.1f);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(Fight, ARampThatANewRunOvertakesSlowsNothingDown) {
    LerpTimeScale(*PlayerController::Instance(), 1, 0.2f, 0.1f);
    world.Simulate(0.05f);
    Time::ClearRequests();
    world.Simulate(0.2f);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST(OnScreen, AMarginAroundTheViewCounts) {
    World world;
    EXPECT_TRUE(Helper::IsPositionOnScreen({500, 0, 0}));  // nobody looks: everything counts
    const Camera& camera = Camera::CreateMain();
    const std::pair<Vec3, bool> expected[] = {{{0.5f, 0.5f, 10}, true},     {{1.149f, 0.5f, 10}, true},
                                              {{1.151f, 0.5f, 10}, false},  {{0.5f, -0.149f, 10}, true},
                                              {{0.5f, -0.151f, 10}, false}, {{0.5f, 0.5f, -10}, false}};
    for (const auto& [view, isOnScreen] : expected) {
        EXPECT_EQ(Helper::IsPositionOnScreen(camera.ViewToWorld(view)), isOnScreen) << view.x << " " << view.y;
    }
}
