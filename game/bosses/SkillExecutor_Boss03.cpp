#include "game/bosses/SkillExecutor_Boss03.h"

#include "engine/core/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/bosses/Boss03KeyAnimEventHandler.h"
#include "game/bosses/LandingPlaces.h"
#include "game/core/Layers.h"
#include "game/core/ScreenShakeController.h"
#include "game/ui/SoundController.h"

namespace {
/// He rolls on, faster and faster, bounces off every wall, and drops things on his way.
class Rolling_Skill_01 : public StepSkillState {
public:
    using StepSkillState::StepSkillState;

    void Enter() override {
        dropsBombs = Random::Game().Chance(0.5f);
        StepSkillState::Enter();
    }
    void PhysicsUpdate(float passed) override {
        if (IsIn("Rushing")) return Roll(passed);
        boss.Run(0);
    }

protected:
    void BeginStep() override {
        currentRushSpeed = RushSpeedMin;
        sinceFlip = bombDropTimer = 0;
        boss.LetHeroThrough(IsIn("Rushing"));
    }

private:
    static constexpr float RushSpeedMin = 20, RushSpeedMax = 40;  // metres a second

    bool dropsBombs = false;  // else poison
    float currentRushSpeed = 0, bombDropTimer = 0;
    float sinceFlip = 0;  // seconds

    void Roll(float passed) {
        constexpr float FlipCooldown = 0.1f, GrowsIn = 4, Share = 0.5f;
        sinceFlip += passed;
        currentRushSpeed += (RushSpeedMax - currentRushSpeed) * Share * Clamp01(sinceFlip / GrowsIn) * passed * 10;
        const Hit wall = WallAhead(passed);
        if ((wall || IsStuck()) && sinceFlip >= FlipCooldown) Bounce(wall ? wall.normal : -boss.transform.Forward());
        boss.Run(currentRushSpeed);
        Drop(passed);
    }

    /// He covers nearly a metre in a step: it looks one step further.
    Hit WallAhead(float passed) const {
        constexpr float Radius = 0.8f, Reach = 0.5f, Steep = 0.5f;
        const Ray ray{boss.transform.Position() + Up * BossController::WallRadius, boss.transform.Forward()};
        const Filter walls(Layer::Mask(Layer::Environment, Layer::MutualPlatform), false);
        const float length = BossController::WallRadius - Radius + Reach + currentRushSpeed * passed;
        const Hit hit = Physics::SphereCast(ray, Radius, length, walls);
        return hit && hit.normal.y <= Steep ? hit : Hit();
    }

    bool IsStuck() const {
        constexpr float Standing = 0.5f, Patience = 0.5f;
        return sinceFlip > Patience && Length(Flat(boss.body->velocity)) < Standing;
    }

    void Bounce(const Vec3& normal) {
        constexpr float RandomTurn = 20, Faster = 1.1f, HeadOn = 0.1f;
        const Vec3 way = boss.transform.Forward();
        Vec3 away = Flat(way - normal * (2 * Dot(way, normal)));
        if (LengthSquared(away) < HeadOn) away = -way;
        const Quat turn = Euler(0, Random::Game().Range(-RandomTurn, RandomTurn), 0);
        boss.transform.SetRotation(LookRotation(turn * Normalize(Flat(away))));
        currentRushSpeed = Clamp(currentRushSpeed * Faster, RushSpeedMin, RushSpeedMax);
        sinceFlip = 0;
        ScreenShakeController::ActiveScreenShake(ScreenShakeType::ImpactShake);
        SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
    }

    void Drop(float passed) {
        constexpr float Interval = 0.35f, Calmer = 1.5f, Beside = 8, Behind = 6;
        auto& handler = *boss.Get<Boss03KeyAnimEventHandler>();
        const float interval = handler.isBossRage ? Interval : Interval * Calmer;
        bombDropTimer += passed;
        if (bombDropTimer < (dropsBombs ? 2 * interval : interval)) return;
        bombDropTimer = 0;
        const Vec3 place = boss.transform.Position(), ahead = boss.transform.Forward();
        const auto throwTo = [&](const Vec3& way) {
            handler.FireBouncingBomb(place, LandingPlaces::PulledIn(place, way));
        };
        if (!dropsBombs) return handler.SpawnSinglePoisonExplosive(LandingPlaces::PulledIn(place, Zero), 1);
        if (!handler.isBossRage) return throwTo(-ahead * Behind);
        const Vec3 right = Cross(Up, ahead);
        throwTo(-right * Beside);
        throwTo(right * Beside);
    }
};
}  // namespace

SkillExecutor_Boss03::SkillExecutor_Boss03()
    : SkillExecutorBase("bosses/boss_03.csv",
                        {.firstDelay = 1, .secondDelay = 0.5f, .thirdDelay = 4.5f, .forthDelay = 1.5f}) {}

void SkillExecutor_Boss03::OnCreate() {
    SkillExecutorBase::OnCreate();
    AddAbility<Rolling_Skill_01>("Ability_1", "Rolling",
                                 {.comboChance = 0.2f, .comboDelay = 0.1f, .standsFirm = false, .turnSpeed = 720});
    StepSkillState::Course poison{.comboChance = 0.5f, .comboDelay = 0.1f, .turnSpeed = 150};
    AddAbility("Ability_2", "PoisonExplosiveGround", poison);
    poison.turnsWhile = "Activating";
    AddAbility("Ability_3", "Ability_3_PoisonBigAOE_Activating", poison);
    AddAbility("Ability_4", "Ability_4_PoisonBurstBouncingBall_Activating", poison);
}
