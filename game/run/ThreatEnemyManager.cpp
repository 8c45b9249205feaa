#include "game/run/ThreatEnemyManager.h"

#include "game/core/ITakeDamage.h"
#include "game/run/EnemyObjectPoolManager.h"

int ThreatEnemyManager::AliveCount() {
    const auto* pools = EnemyObjectPoolManager::Instance();
    std::erase_if(threats, [&](const Ref<Object>& threat) {
        const bool isThere = threat->IsActive() && threat->Get<ITakeDamage>()->IsAlive();
        return !isThere && !pools->IsReserved(*threat);
    });
    return int(threats.size());
}
