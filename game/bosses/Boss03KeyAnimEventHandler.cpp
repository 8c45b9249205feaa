#include "game/bosses/Boss03KeyAnimEventHandler.h"

#include "engine/core/Random.h"
#include "game/bosses/BossShots.h"
#include "game/bosses/BouncingBombProjectile.h"
#include "game/bosses/LandingPlaces.h"
#include "game/core/EventManager.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"

namespace {
Vec3 Aside(float nearest, float farthest) {
    Random& chance = Random::Game();
    return Euler(0, chance.Range(0, 360), 0) * Forward * chance.Range(nearest, farthest);
}
}  // namespace

void Boss03KeyAnimEventHandler::OnCreate() {
    BossKeyAnimEventHandler::OnCreate();
    poisonPool.emplace(ExplosiveDelayProjectileBehavior::Poison(), 12, 80);
    bombPool.emplace(BouncingBombProjectile::Ball(), 12, 80);
    On("PlaySpawnTimeLine", "boss_03/enters");
    AddRolling();
    AddBarrage();
    AddBlast();
    AddVolley();
    EventManager::RegisterEvent(EventName::onBoss20HP, {this, &Boss03KeyAnimEventHandler::SwellWithRage});
}

void Boss03KeyAnimEventHandler::SwellWithRage() {
    if (object.IsActive()) rageFB.Play();
}

void Boss03KeyAnimEventHandler::SpawnSinglePoisonExplosive(const Vec3& point, float scale) {
    LayPoison(*poisonPool, point, poisonExplosiveGround_ImpactRadius * scale);
}

void Boss03KeyAnimEventHandler::FireBouncingBomb(const Vec3& from, const Vec3& target) {
    constexpr float Radius = 2;
    Object* ball = bombPool->Get(from);
    if (!ball) return;
    ball->Get<BouncingBombProjectile>()->SetUpBouncingBomb(
        *this, {.damage = GetBossDamage(), .explodeRange = Radius, .direction = Forward, .isBossRage = isBossRage},
        target);
}

Vec3 Boss03KeyAnimEventHandler::SpawnPoint() const {
    return transform.Position() + Up * 2.0f;
}

// --- Rolling ---

void Boss03KeyAnimEventHandler::AddRolling() {
    constexpr float Radius = 2, Length = 15, WindUp = 1.4f;
    rollingStrip = AddStrip(Radius, Length);
    rollingBox = AddHitBox(Zero, Radius);
    On("PlayFB_Skill_01_Rolling_Channeling", "boss_03/curlsUp", [this] {
        FocusBoss();
        Threaten(*rollingStrip, WindUp);
    });
    On("PlayFB_Skill_01_Rolling_Activating", "boss_03/rolls", [this] {
        rollingBox->SetActive(true);
        if (isBossRage) StartRoutine(SpawnToxicTrail());
    });
    On("PlayFB_Skill_01_Rolling_Recovering", "boss_03/uncurls", [this] {
        rollingBox->SetActive(false);
        rollingStrip->SetActive(false);
        StartRoutine(FinishRolling());
    });
}

/// Small ones, without a warning of their own: he has just been there.
Routine Boss03KeyAnimEventHandler::SpawnToxicTrail() {
    constexpr float Pause = 0.15f, Size = 0.6f;
    while (rollingBox->IsActive()) {
        if (Object* blob = poisonPool->Get(LandingPlaces::PulledIn(transform.Position(), Zero))) {
            blob->Get<EnemyProjectileBase>()->SetUpBullet({.damage = GetBossDamage() / 2,
                                                           .explodeRange = poisonExplosiveGround_ImpactRadius * Size,
                                                           .direction = Forward});
        }
        co_await HisSeconds(Pause);
    }
}

Routine Boss03KeyAnimEventHandler::FinishRolling() {
    constexpr float Away = 10, RageAway = 15, UntilBomb = 0.3f, BetweenBombs = 0.2f, Beside = 3;
    const int blobs = isBossRage ? 6 : 3;
    for (int i = 0; i < blobs; i++) {
        const Vec3 way = Euler(0, 360.0f * float(i) / float(blobs), 0) * Forward;
        SpawnSinglePoisonExplosive(LandingPlaces::PulledIn(transform.Position(), way * (isBossRage ? RageAway : Away)),
                                   1);
    }
    if (!isBossRage) co_return;
    co_await HisSeconds(UntilBomb);
    FireBouncingBomb(SpawnPoint(), Hero::Place());
    co_await HisSeconds(BetweenBombs);
    FireBouncingBomb(SpawnPoint(), LandingPlaces::PulledIn(Hero::Place(), Aside(Beside, Beside)));
}

// --- Poison after the hero ---

void Boss03KeyAnimEventHandler::AddBarrage() {
    On("PlayFB_Skill_02_PoisonExplosiveGround_Start", "boss_03/giggles");
    On("PlayFB_Skill_02_PoisonExplosiveGround_Channeling", "boss_03/conjures", [this] {
        FocusBoss();
        barrage = StartRoutine(SpawnPoisonExplosiveGround(barrage.IsRunning()));
    });
    On("PlayFB_Skill_02_PoisonExplosiveGround_Recovering", "boss_03/bows");
}

Routine Boss03KeyAnimEventHandler::SpawnPoisonExplosiveGround(bool isConcurrent) {
    constexpr float Begins = 1, Lasts = 5, Pause = 0.5f, RagePause = 0.75f;
    co_await HisSeconds(Begins);
    for (float passed = 0; passed < Lasts;) {
        const float pause = isBossRage ? RagePause : Pause;
        if (isBossRage) {
            StartRoutine(CloseIn());
        } else {
            const Vec3 aside = isConcurrent ? Aside(5, 10) : Zero;
            for (const float seconds : OnHisWay) {
                const Vec3 point = LandingPlaces::PulledIn(LandingPlaces::AheadOfHero(seconds), aside);
                SpawnSinglePoisonExplosive(point, Random::Game().Range(0.8f, 1.2f));
            }
        }
        passed += pause;
        co_await HisSeconds(pause);
    }
}

/// One where the hero is, and one to each side of where he is going.
Routine Boss03KeyAnimEventHandler::CloseIn() {
    constexpr float Pause = 0.1f, Reach = 4.5f, Standing = 0.1f, Spread = 45;
    const Vec3 center = LandingPlaces::PulledIn(Hero::Place(), Zero);
    const Vec3 moves = Flat(PlayerController::Instance()->Movement);
    const Vec3 way = Normalize(LengthSquared(moves) < Standing ? Flat(center - transform.Position()) : moves);
    SpawnSinglePoisonExplosive(center, 1.2f);
    for (const float side : {-Spread, Spread}) {
        co_await HisSeconds(Pause);
        SpawnSinglePoisonExplosive(LandingPlaces::PulledIn(center, Euler(0, side, 0) * way * Reach), 0.8f);
    }
}

// --- The big blast ---

void Boss03KeyAnimEventHandler::AddBlast() {
    constexpr float Radius = 5, RageRadius = 7.5f;
    blastCircle = AddCircle(Zero, Radius);
    rageBlastCircle = AddCircle(Zero, RageRadius);
    blastBox = AddHitBox(Zero, Radius);
    rageBlastBox = AddHitBox(Zero, RageRadius);
    On("Skill_03_Channeling", "boss_03/swells", [this] {
        constexpr float WindUp = 1.15f;
        FocusBoss();
        Threaten(isBossRage ? *rageBlastCircle : *blastCircle, WindUp);
    });
    On("Skill_03_Activating", "boss_03/explodes", [this] {
        constexpr float Blow = 0.2f;
        blastCircle->SetActive(false);
        rageBlastCircle->SetActive(false);
        Strike(isBossRage ? *rageBlastBox : *blastBox, Blow);
        FireFan();
    });
}

void Boss03KeyAnimEventHandler::FireFan() {
    constexpr float Between = 20, Far = 11, RageFar = 20;
    const int bombs = isBossRage ? 10 : 6;
    for (int i = 0; i < bombs; i++) {
        const float turn = Between * (float(i) - float(bombs - 1) / 2);
        const Vec3 way = Euler(0, turn, 0) * transform.Forward() * (isBossRage ? RageFar : Far);
        FireBouncingBomb(transform.Position() + Up, LandingPlaces::PulledIn(transform.Position(), way));
    }
}

// --- The volley ---

void Boss03KeyAnimEventHandler::AddVolley() {
    On("Skill_04_Channeling", "boss_03/juggles", [] { FocusBoss(); });
    On("Skill_04_Activating", "boss_03/throws", [this] { StartRoutine(SpawnBouncingBombs()); });
}

Routine Boss03KeyAnimEventHandler::SpawnBouncingBombs() {
    constexpr float Pause = 0.3f, Nearest = 2, Farthest = 5;
    const int bombs = isBossRage ? 6 : 3;
    for (int i = 0; i < bombs; i++) {
        const Vec3 goal = LandingPlaces::AheadOfHero(BouncingBombProjectile::FirstFlight);
        FireBouncingBomb(SpawnPoint(), LandingPlaces::PulledIn(goal, i ? Aside(Nearest, Farthest) : Zero));
        co_await HisSeconds(Pause);
    }
}
