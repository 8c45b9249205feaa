#include "game/bosses/Boss02KeyAnimEventHandler.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/visuals/ParticleSystem.h"
#include "engine/visuals/Shapes.h"
#include "game/bosses/BossShots.h"
#include "game/bosses/LandingPlaces.h"
#include "game/player/Hero.h"
#include "game/run/town/BossStage.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"

namespace {
/// Flames stand on glowing arms, so that each can be told from far above.
Object& BuildSpinZone(const char* flames, const Color& color, float range) {
    Object& zone = Object::Create("InfernoSpin");
    zone.SetLayer(Layer::EnemyProjectile);
    zone.Add<ParticleSystem>(flames);
    auto& wheel = zone.Add<EnemySpinProjectileBehavior>().wheel;
    wheel.castRange = range;
    for (int i = 0; i < wheel.rayCount; i++) {
        Line& arm = zone.CreateChild("Arm").Add<Line>();
        arm.points = {Up * 0.1f, Euler(0, 360.0f * float(i) / float(wheel.rayCount), 0) * Forward * range + Up * 0.1f};
        arm.isLocal = arm.isFlat = true;
        arm.startWidth = arm.endWidth = 2 * wheel.armRadius;
        arm.startColor = color;
        arm.endColor = color;
        arm.shine = 1;
        arm.object.SetActive(true);
    }
    return zone;
}
}  // namespace

void Boss02KeyAnimEventHandler::OnCreate() {
    constexpr float Range = 5, RageRange = 5.5f;
    BossKeyAnimEventHandler::OnCreate();
    spinZone = BuildSpinZone("fire_wheel", Hex("#ff7a1c"), Range);
    rageSpinZone = BuildSpinZone("fire_wheel_rage", Hex("#ff2a6a"), RageRange);
    bigCircle = AddCircle(Zero, skill_03_Impact_Radius);
    bigBox = AddHitBox(Zero, skill_03_Impact_Radius);
    infernoBurstPool.emplace(InfernoBurstProjectileBehavior::Ball(), 6, 30);
    infernoRainPool.emplace(FallingShot("Meteor", "boss_02/meteorLands", EffectPool::meteorExplosion_Effect_Pool), 20,
                            60);
    poisonGroundPool.emplace(ExplosiveDelayProjectileBehavior::Poison(), 5, 80);

    On("PlaySpawnTimeLine", "boss_02/enters", [this] {
        StartRoutine([]() -> Routine {
            co_await Until([] { return BossStage::Instance() != nullptr; });  // it is built while she enters
            BossStage::Instance()->LightCandles();
        }());
    });
    On("PlayFB_Skill_01_InfernoSpin_Channeling", "boss_02/spins", [this] { SpinInferno(); });
    On("SpawnInfernoBurstProjectile", "boss_02/blowsKiss", [this] { SpawnInfernoBurstProjectile(); });
    On("PlayFB_Skill_03_BigAOE_Channeling", "boss_02/gathers", [this] {
        constexpr float WindUp = 1.65f;
        Threaten(*bigCircle, WindUp);
    });
    On("PlayFB_Skill_03_BigAOE_Recovering", "boss_02/explodes", [this] {
        constexpr float Blow = 0.15f;
        bigCircle->SetActive(false);
        CameraInGameController::ActiveBossUniqueSkillSlowMotionAndCamera();
        Strike(*bigBox, Blow);
    });
    On("PlayFB_Skill_04_InfernoRainProjectile_Channeling", "boss_02/conducts", [this] {
        StopRoutine(infernoRainRoutine);
        infernoRainRoutine = StartRoutine(RunInfernoRainSequence());
    });
}

// --- The wheel of fire, and poison after the hero ---

void Boss02KeyAnimEventHandler::SpinInferno() {
    FocusBoss();
    auto& wheel = *(isBossRage ? rageSpinZone : spinZone)->Get<EnemySpinProjectileBehavior>();
    wheel.Deactivate();  // it may still turn elsewhere
    wheel.transform.SetPosition(transform.Position());
    wheel.SetUpBullet({.damage = GetBossDamage(), .direction = transform.Forward()});
    SpawnDefaultCircleIndicator(transform.Position(), wheel.wheel.castRange, wheel.wheel.hurtsAfter, false);
    poisonGroundRoutine = StartRoutine(SpawnPoisonExplosiveGround(poisonGroundRoutine.IsRunning()));
}

Routine Boss02KeyAnimEventHandler::SpawnPoisonExplosiveGround(bool isConcurrent) {
    constexpr float Begins = 1.5f, Lasts = 5, Nearest = 5, Farthest = 10;
    const float pause = isBossRage ? 0.4f : 0.6f;
    co_await HisSeconds(Begins);
    for (float passed = 0; passed < Lasts; passed += pause) {
        Random& chance = Random::Game();
        const float away = isConcurrent ? chance.Range(Nearest, Farthest) : 0;
        const Vec3 aside = Euler(0, chance.Range(0, 360), 0) * Forward * away;
        for (const float seconds : OnHisWay) {
            const Vec3 point = LandingPlaces::PulledIn(LandingPlaces::AheadOfHero(seconds), aside);
            LayPoison(*poisonGroundPool, point, poisonExplosiveGround_ImpactRadius);
        }
        co_await HisSeconds(pause);
    }
}

// --- The burst ---

void Boss02KeyAnimEventHandler::SpawnInfernoBurstProjectile() {
    constexpr float Shortest = 0.1f, Height = 0.5f;
    const Vec3 hand = Get<Animator>()->PoseOf("handR").position;
    // Nobody runs straight on for as long as it flies.
    const float far = Distance(hand, Hero::Place()) / infernoBurst_MoveSpeed;
    const Vec3 target = LandingPlaces::AheadOfHero(far / 2), way = target + Up * Height - hand;
    const float seconds = std::max(Length(way) / infernoBurst_MoveSpeed, Shortest);
    Object* ball = infernoBurstPool->Get(hand);
    if (!ball) return;
    auto& burst = *ball->Get<InfernoBurstProjectileBehavior>();
    burst.FlyFor(seconds);
    burst.SetUpBullet({.damage = GetBossDamage(),
                       .explodeRange = infernoBurst_ImpactRadius,
                       .direction = way,
                       .speed = infernoBurst_MoveSpeed,
                       .isBossRage = isBossRage});
    SpawnDefaultCircleIndicator(target, infernoBurst_ImpactRadius, seconds, false);
    SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
}

// --- The rain ---

/// Three rings, each nearer to her than the one before, and with each one where the hero is going.
Routine Boss02KeyAnimEventHandler::RunInfernoRainSequence() {
    constexpr float Rings[] = {13, 8.5f, 4}, Conducts = 1, Pause = 0.4f, RagePause = 0.3f, Chaos = 12;
    constexpr int MeteorCountPerPhase = 9;
    FocusBoss();
    for (const float range : Rings) {
        co_await HisSeconds(Conducts);
        SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
        const Vec3 toHero = Normalize(Flat(Hero::Place() - transform.Position()));
        for (int i = 0; i < MeteorCountPerPhase; i++) {
            const Vec3 way = Euler(0, 360.0f * float(i) / MeteorCountPerPhase, 0) * toHero;
            SpawnMeteor(LandingPlaces::PulledIn(transform.Position(), way * range));
        }
        SpawnMeteor(LandingPlaces::AheadOfHero(0.75f));
        co_await HisSeconds(isBossRage ? RagePause : Pause);
    }
    if (!isBossRage) co_return;
    const Vec2 aside = Random::Game().InsideCircle() * Chaos;
    SpawnMeteor(LandingPlaces::PulledIn(Hero::Place(), {aside.x, 0, aside.y}));
}

void Boss02KeyAnimEventHandler::SpawnMeteor(const Vec3& point) {
    constexpr float Size = 1.3f;
    DropFromSky(*infernoRainPool, point, meteor_Impact_Radius, Size);
}
