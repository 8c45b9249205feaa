#include "game/build/allies/CreeplyAlly.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/build/allies/CreeplyWalk.h"
#include "game/core/Helper.h"
#include "game/core/ModelNames.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/player/PlayerController.h"

void CreeplyAlly::AddParts(SpawnerType kind) {
    const std::string& figure = ModelNames::One("ally", kind);
    object.SetLayer(Layer::PlayerProjectile);
    walk = &CreeplyWalk::AddTo(object);
    model = object.CreateChild("Model");
    model->transform.SetLocalPosition(-Up * CreeplyWalk::GroundPivotOffset);
    model->Add<Animator>(figure);
    model->Add<ModelRenderer>(figure);
    model->SetActive(true);
}

void CreeplyAlly::OnEnable() {
    constexpr float GrowTime = 0.5f, SwarmRadius = 2.5f;
    SetOut();
    isWalking = false;
    const float aside = Random::Game().Range(-SwarmRadius, SwarmRadius);
    swarmOffset = {aside, 0, Random::Game().Range(-SwarmRadius, SwarmRadius)};
    model->transform.SetLocalScale(0);
    Tween::Scale(model->transform, 1, GrowTime).SetEase(Ease::OutBack);
    StartRoutine(Live());
}

void CreeplyAlly::SetOut() {
    constexpr float LongestWalk = 6;
    targetEnemy = nullptr;
    lastTargetPos.reset();
    movingTimeout = LongestWalk;
}

void CreeplyAlly::OnDisable() {
    Tween::KillAll(*model);
}

Routine CreeplyAlly::Live() {
    constexpr float IdleDuration = 0.2f;
    Show("Idle");
    co_await Seconds(IdleDuration);
    Show("Move");
    isWalking = true;
    while (isWalking) co_await NextFrame();
    Show("PreExplode");
    Warn();
    co_await Seconds(PreExplodeDuration);
    if (Helper::IsPositionOnScreen(transform.Position())) {
        ScreenShakeController::ActiveScreenShake(ScreenShakeType::softImpact);
        Explode();
    }
    object.SetActive(false);
}

void CreeplyAlly::Show(std::string_view state) {
    constexpr float crossFadeDuration = 0.15f;
    model->Get<Animator>()->CrossFadeSeconds(state, crossFadeDuration);
}

void CreeplyAlly::OnPhysicsStep() {
    if (isWalking) {
        movingTimeout -= Time::StepLength;
        WatchEnemy();
        const std::optional<Vec3> goal = FindGoal();
        if (goal) return walk->Towards(*goal);
        // The hero may have run on meanwhile: where he doesn't see it, it would burst for nothing.
        isWalking = !Helper::IsPositionOnScreen(transform.Position());
        if (isWalking) SetOut();
    }
    walk->Stand();
}

/// Once he has died he is forgotten: his body comes back as somebody else.
void CreeplyAlly::WatchEnemy() {
    constexpr float detectRange = 50;
    auto* crowd = EnemyJobBurstController::Instance();
    if (crowd && !lastTargetPos) targetEnemy = crowd->GetClosestEnemy(transform.Position(), detectRange);
    if (targetEnemy && !(targetEnemy->object.IsActive() && targetEnemy->isAlive)) targetEnemy = nullptr;
    if (targetEnemy) lastTargetPos = targetEnemy->transform.Position();
}

/// None once it has arrived, or walked long enough.
std::optional<Vec3> CreeplyAlly::FindGoal() const {
    constexpr float TimeWithoutHero = 3, explodeDistance = 1.5f, Beside = 0.5f, Far = 3.5f;
    const auto* hero = PlayerController::Instance();
    const float stopsAt = lastTargetPos || !hero ? 0 : TimeWithoutHero;
    if (movingTimeout <= stopsAt) return {};
    const Vec3 place = transform.Position();
    const Vec3 goal = lastTargetPos ? *lastTargetPos : hero ? hero->transform.Position() : place;
    const float distance = Distance(goal, place);
    if (lastTargetPos && (distance <= explodeDistance || Length(Flat(goal - place)) < Beside)) return {};
    return goal + swarmOffset * InverseLerp(Far, 2 * Far, distance);  // they spread, and meet again at the enemy
}
