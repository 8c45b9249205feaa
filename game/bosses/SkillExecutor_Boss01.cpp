#include "game/bosses/SkillExecutor_Boss01.h"

#include "engine/core/Random.h"
#include "game/bosses/Boss01KeyAnimEventHandler.h"
#include "game/bosses/LandingPlaces.h"
#include "game/bosses/StepSkillState.h"
#include "game/player/PlayerController.h"

namespace {
/// He aims, holds still for a moment, and runs straight on.
class UnstoppableRushState : public StepSkillState {
public:
    UnstoppableRushState(BossController& boss, const std::vector<SkillStep>& phases)
        : StepSkillState(boss, phases, {.comboChance = 0.6f, .comboDelay = 0.1f, .standsFirm = false}) {}

    void PhysicsUpdate(float passed) override {
        constexpr float RushSpeed = 55, Acceleration = 5;
        if (IsIn("Rushing")) speed = Lerp(speed, RushSpeed, Acceleration * passed);
        boss.Run(speed);
    }

protected:
    void BeginStep() override {
        speed = 0;
        boss.LetHeroThrough(IsIn("Rushing"));
    }
    void During(float passed) override {
        constexpr float DegreesPerSecond = 720;
        if (IsIn("Channeling")) boss.TurnToHero(DegreesPerSecond * passed);
    }

private:
    float speed = 0;  // metres a second
};

class BloodyRainSpawn : public StepSkillState {
public:
    BloodyRainSpawn(BossController& boss, const std::vector<SkillStep>& phases)
        : StepSkillState(boss, phases, {.comboChance = 0.5f, .comboDelay = 0.1f}) {}

protected:
    void During(float passed) override {
        constexpr float DegreesPerSecond = 480;
        if (IsIn("Channeling")) boss.TurnToHero(DegreesPerSecond * passed);
    }
};

/// The hand follows the hero, but slowly.
class HandSmashing : public StepSkillState {
public:
    using StepSkillState::StepSkillState;

protected:
    void During(float passed) override {
        constexpr float DegreesPerSecond = 15;
        if (IsIn("Channeling")) boss.TurnToHero(DegreesPerSecond * passed);
    }
};

/// He lands where the hero stood when he bent his knees.
class HighJumpAttack : public StepSkillState {
public:
    HighJumpAttack(BossController& boss, const std::vector<SkillStep>& phases)
        : StepSkillState(boss, phases, {.comboChance = 0.4f, .comboDelay = 1}) {}

protected:
    void BeginStep() override {
        if (IsIn("Channeling")) Aim();
        if (IsIn("JumpUp")) TakeOff();
        if (IsIn("LandingRecover")) boss.LetHeroThrough(false);
    }
    void During(float passed) override {
        constexpr float DegreesPerSecond = 300;
        if (IsIn("Channeling")) return boss.TurnToHero(DegreesPerSecond * passed);
        if (!IsIn("LandingRecover")) Fly(passed);
    }

private:
    Vec3 from{0}, target{0};
    float flown = 0;  // seconds

    void Aim() {
        const Vec3 hero = PlayerController::Instance()->transform.Position();
        target = LandingPlaces::CheckGroundRaycast(hero).value_or(hero);
        boss.Get<Boss01KeyAnimEventHandler>()->WarnOfLanding(target, SecondsUntil("LandingRecover"));
    }
    void TakeOff() {
        from = boss.transform.Position();
        flown = 0;
        boss.LetHeroThrough(true);
    }
    void Fly(float passed) {
        flown += passed;
        const Vec3 place = Lerp(from, target, flown / (SecondsUntil("JumpDown") - SecondsUntil("JumpUp")));
        boss.transform.SetPosition({place.x, from.y, place.z});  // his clip lifts him
    }
};
}  // namespace

SkillExecutor_Boss01::SkillExecutor_Boss01()
    : SkillExecutorBase("bosses/boss_01.csv",
                        {.firstDelay = 0.5f, .secondDelay = 1, .thirdDelay = 4.5f, .forthDelay = 1.5f}) {}

void SkillExecutor_Boss01::OnCreate() {
    SkillExecutorBase::OnCreate();
    AddAbility<UnstoppableRushState>("Ability_1", "UnStoppableRush");
    AddAbility<BloodyRainSpawn>("Ability_2", "BloodyRain");
    AddAbility<HandSmashing>("Ability_3", "HandSmash");
    AddAbility<HighJumpAttack>("Ability_4", "HighJump");
}

void SkillExecutor_Boss01::PlaySkill(std::string_view skillID) {
    constexpr float Far = 28;
    const auto* hero = PlayerController::Instance();
    const bool isAbility = skillID != "Idle" && skillID != "Spawn";
    if (isAbility && hero && Distance(hero->transform.Position(), transform.Position()) >= Far) {
        skillID = Random::Game().Chance(0.5f) ? "Ability_1" : "Ability_4";
    }
    SkillExecutorBase::PlaySkill(skillID);
}
