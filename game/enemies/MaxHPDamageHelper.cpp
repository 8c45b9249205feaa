#include "game/enemies/MaxHPDamageHelper.h"

#include "engine/physics/Collider.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyData.h"
#include "game/run/StatsCalculator.h"

bool MaxHPDamageHelper::TryApplyPercentDamage(const Collider& victim, float percent) {
    constexpr float Resistance = 0.1f;
    auto* enemy = victim.object.FindInParents<EnemyCombat>();
    if (!enemy) return false;
    const float share = enemy->Get<EnemyData>()->IsSpecial() ? Resistance * percent : percent;
    enemy->TakeDamage({.damage = share * enemy->Get<StatsCalculator>()->current_MaxHP_ThisWave});
    return true;
}
