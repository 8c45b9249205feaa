#include "game/bosses/SkillExecutor_Boss01.h"

#include "engine/core/Random.h"
#include "game/bosses/Boss01KeyAnimEventHandler.h"
#include "game/bosses/LandingPlaces.h"
#include "game/player/Hero.h"

namespace {
/// He aims, holds still for a moment, and runs straight on.
class UnstoppableRushState : public StepSkillState {
public:
    using StepSkillState::StepSkillState;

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

private:
    float speed = 0;  // metres a second
};

/// He lands where the hero stood when he bent his knees.
class HighJumpAttack : public StepSkillState {
public:
    using StepSkillState::StepSkillState;

protected:
    void BeginStep() override {
        if (IsIn("Channeling")) Aim();
        if (IsIn("JumpUp")) TakeOff();
        if (IsIn("LandingRecover")) boss.LetHeroThrough(false);
    }
    void During(float passed) override {
        if (!IsIn("Channeling") && !IsIn("LandingRecover")) Fly(passed);
    }

private:
    Vec3 from{0}, target{0};
    float flown = 0;  // seconds

    void Aim() {
        target = LandingPlaces::CheckGroundRaycast(Hero::Place()).value_or(Hero::Place());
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
    AddAbility<UnstoppableRushState>("Ability_1", "UnStoppableRush",
                                     {.comboChance = 0.6f, .comboDelay = 0.1f, .standsFirm = false, .turnSpeed = 720});
    AddAbility("Ability_2", "BloodyRain", {.comboChance = 0.5f, .comboDelay = 0.1f, .turnSpeed = 480});
    AddAbility("Ability_3", "HandSmash", {.turnSpeed = 15});
    AddAbility<HighJumpAttack>("Ability_4", "HighJump", {.comboChance = 0.4f, .comboDelay = 1, .turnSpeed = 300});
}

void SkillExecutor_Boss01::PlaySkill(std::string_view skillID) {
    constexpr float Far = 28;
    const bool isAbility = skillID != "Idle" && skillID != "Spawn";
    if (isAbility && Distance(Hero::Place(), transform.Position()) >= Far) {
        skillID = Random::Game().Chance(0.5f) ? "Ability_1" : "Ability_4";
    }
    SkillExecutorBase::PlaySkill(skillID);
}
