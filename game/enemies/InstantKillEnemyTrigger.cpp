#include "game/enemies/InstantKillEnemyTrigger.h"

#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyJobBurstController.h"

namespace {
constexpr size_t MostTargets = 150;
}

void InstantKillEnemyTrigger::AddTo(Object& prop) {
    prop.Add<InstantKillEnemyTrigger>().targets.reserve(MostTargets);
    Object& sparks = prop.CreateChild("sparks");
    sparks.Add<ParticleSystem>("power_line");
    sparks.SetActive(true);
}

void InstantKillEnemyTrigger::OnUpdate() {
    constexpr float TickInterval = 0.1f, Farthest = 25;
    timer += Time::Delta();
    if (timer < TickInterval) return;
    timer = 0;
    Catch();
    std::erase_if(targets, [this](const Ref<EnemyCombat>& target) {
        return !target || target->IsDead() || Distance(target->transform.Position(), transform.Position()) > Farthest;
    });
    for (const Ref<EnemyCombat>& target : targets) Shake(*target);
}

void InstantKillEnemyTrigger::Catch() {
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd) return;
    crowd->ForEachNear(transform.Position(), reach, [this](EnemyControllerBase& enemy, ITakeDamage&) {
        auto* combat = enemy.Get<EnemyCombat>();
        if (!combat || enemy.Get<EnemyData>()->IsSpecial() || targets.size() == MostTargets) return;
        if (std::ranges::find(targets, combat, &Ref<EnemyCombat>::Get) == targets.end()) targets.emplace_back(*combat);
    });
}

/// To and fro.
void InstantKillEnemyTrigger::Shake(EnemyCombat& target) const {
    constexpr float DamageAmount = 99, KnockBackForce = 6, Crackles = 0.3f;
    target.Shock(Crackles);
    target.TakeDamage({.damage = DamageAmount,
                       .knockBackForce = KnockBackForce,
                       .data = {.weaponType = ProjectileType::None, .attackDir = Flat(Random::Game().OnSphere())}});
}
