#include "game/enemies/EnemyDeathSystem.h"

#include <algorithm>

#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/core/Layers.h"

void EnemyDeathSystem::Register(Object& enemy, const Sinking& sinking) {
    constexpr float Reach = 20;
    auto* system = Instance();
    if (!system) return enemy.SetActive(false);
    Forget(enemy);
    const Vec3 position = enemy.transform.Position();
    const Hit ground =
        Physics::Raycast({position + Up, -Up}, Reach, Layer::Mask(Layer::Environment, Layer::MutualPlatform));
    system->deaths.push_back({&enemy, sinking, 0, 0, ground ? ground.point.y : 0});
}

void EnemyDeathSystem::Forget(const Object& enemy) {
    auto* system = Instance();
    if (!system) return;
    auto& deaths = system->deaths;
    const auto entry = std::ranges::find(deaths, &enemy, &DeathEntry::enemy);
    if (entry == deaths.end()) return;
    *entry = deaths.back();
    deaths.pop_back();
}

void EnemyDeathSystem::OnUpdate() {
    tickTimer += Time::Delta();
    if (tickTimer < tickRate) return;
    tickTimer -= tickRate;
    for (size_t i = deaths.size(); i-- > 0;) {
        DeathEntry& death = deaths[i];
        Advance(death);
        if (death.timer >= death.sinking.delay + death.sinking.duration) death.enemy->SetActive(false);  // forgets him
    }
}

void EnemyDeathSystem::Advance(DeathEntry& death) const {
    constexpr float Gravity = 40, Lying = 0.05f;
    Transform& corpse = death.enemy->transform;
    Vec3 position = corpse.Position();
    death.timer += tickRate;
    if (death.timer >= death.sinking.delay) {
        position.y -= tickRate * death.sinking.speed;
    } else if (position.y > death.groundY + Lying) {
        death.velocityY -= Gravity * tickRate;
        position.y = std::max(position.y + tickRate * death.velocityY, death.groundY);
    } else {
        return;
    }
    corpse.SetPosition(position);
}
