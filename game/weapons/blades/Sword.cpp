#include "game/weapons/blades/Sword.h"

#include <array>

#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "game/core/CustomYields.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"
#include "game/player/PlayerStatsManager.h"
#include "game/weapons/WeaponAttributes.h"

void Sword::OnUpdate() {
    if (!IsOut() || !Blades()[0]->IsReturning()) Weapon::OnUpdate();
}

/// On its way home it turns into the hand, and ghosts become solid.
void Sword::Turn(Blade& blade) {
    constexpr float DegreesPerSecond = 1800, GrowsPerSecond = 5;
    if (!blade.IsReturning()) return;
    const float size = blade.transform.LocalScale().x, passed = Time::Delta();
    blade.transform.SetLocalScale(MoveTowards(size, blade.size, GrowsPerSecond * passed));
    blade.transform.SetRotation(
        RotateTowards(blade.transform.Rotation(), transform.Rotation(), DegreesPerSecond * passed));
}

Sword::Start Sword::StartOf(int index, int) {
    constexpr float SpreadAngle = 15, Delay = 0.08f;
    const float angle = SpreadAngle * float((index + 1) / 2);
    return {.turn = index % 2 == 1 ? angle : -angle, .delay = Delay * float(index)};
}

Routine Sword::Fly(Blade& blade) {
    constexpr double BetweenAreas = 2;
    if (blade.isCopy) blade.transform.SetLocalScale(0);
    const Vec3 ahead = blade.transform.Forward(), end = FarEnd(blade, ahead);
    co_await Tween::Move(blade.transform, end, Kind().moveDuration);
    auto* effects = EffectPoolingManager::Instance();
    if (isEvolved && effects && Time::Now() - blade.lastEvolutionTime >= BetweenAreas) {
        blade.lastEvolutionTime = Time::Now();
        effects->StartRoutine(
            SwordEvolutionAreaRoutine(GroundBelow(blade), ahead));  // ends well, whatever becomes of the sword
    }
    co_await CustomYields::GetRealtime(Kind().waitBeforeReturn[size_t(EffectiveTier())]);
}

Routine Sword::SwordEvolutionAreaRoutine(Vec3 place, Vec3 facing) const {
    constexpr int Ticks = 10;
    constexpr float Pause = 0.2f, Radius = 3, ShareOfDamage = 0.5f;
    const auto* stats = PlayerStatsManager::Instance();
    const float damage =
        attributes->Damage[size_t(current_WeaponTier)] * ShareOfDamage * (stats ? stats->damageIncrease_Multiplier : 1);
    const DamageSourceData data{.weaponType = type, .damage = damage, .attackDir = facing};
    const Ref<Object> effect = EffectPoolingManager::Show(EffectPool::swordEvolution_Effect_Pool, place);
    for (int tick = 0; tick < Ticks; tick++) {
        std::array<Collider*, 16> found;
        const int count = Physics::OverlapSphere(place, Radius, found, Filter(Helper::enemyLayers, false));
        for (const Collider* one : std::span(found).first(size_t(count))) {
            ITakeDamage* victim = DamageableLookup::GetDamageable(*one);
            if (victim && victim->IsAlive()) victim->TakeDamage({.damage = damage, .data = data});
        }
        co_await CustomYields::Get(Pause);
    }
    if (effect) effect->SetActive(false);
}
