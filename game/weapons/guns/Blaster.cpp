#include "game/weapons/guns/Blaster.h"

#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "game/core/CustomYields.h"
#include "game/player/pickups/ItemDropManager.h"
#include "game/weapons/WeaponAttributes.h"

namespace {
constexpr double BetweenRolls = 10, BetweenPulls = 3;

/// Shared by all blasters: when the rush ends.
PerScene<double> goldRushEndTime;
}  // namespace

void Blaster::Shoot() {
    constexpr float Scale = 4, EvolvedScale = 6;
    FlashMuzzle();
    Recoil(-0.4f, 0.05f, 0.1f);
    const int count = current_Projectile_Quantity;
    const float spread = count > 1 ? attributes->Spread[size_t(current_WeaponTier)] : 0;
    dmgSourceData.isBlasterGoldRush = Time::Now() < goldRushEndTime;
    for (int i = 0; i < count; i++) {
        const float turn = count > 1 ? -spread / 2 + float(i) * spread / float(count - 1) : 0;
        Fire({.direction = Turned(turn), .scale = isEvolved ? EvolvedScale : Scale});
    }
    dmgSourceData.isBlasterGoldRush = false;
}

void Blaster::OnUpdate() {
    constexpr float Chance = 0.5f;
    Weapon::OnUpdate();
    if (!isEvolved) return;
    const double now = Time::Now();
    if (now < goldRushEndTime) {
        if (now < nextSuckTime) return;
        nextSuckTime = now + BetweenPulls;
        ItemDropManager::AttractAllGoldItems();
    } else if (now >= nextGoldRushRollTime) {
        nextGoldRushRollTime = now + BetweenRolls;
        if (Random::Game().Chance(Chance)) StartGoldRush();
    }
}

void Blaster::StartGoldRush() {
    constexpr double Duration = 10;
    constexpr float Freeze = 0.1f, FreezeTime = 0.02f;  // a blink in which the world holds its breath
    goldRushEndTime = Time::Now() + Duration;
    nextGoldRushRollTime = goldRushEndTime + BetweenRolls;
    nextSuckTime = Time::Now() + BetweenPulls;
    StartRoutine([]() -> Routine {
        const TimeRequest freeze(Freeze);
        co_await CustomYields::GetRealtime(FreezeTime);
    }());
}
