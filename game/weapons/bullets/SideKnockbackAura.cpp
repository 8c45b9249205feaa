#include "game/weapons/bullets/SideKnockbackAura.h"

#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/core/EnemiesAround.h"
#include "game/core/ITakeDamage.h"

void SideKnockbackAura::OnUpdate() {
    timer += Time::Delta();
    if (timer < tickRate) return;
    timer = 0;
    for (const Collider* enemy : EnemiesAround<20>(transform.Position(), radius)) {
        auto* victim = enemy->Get<ITakeDamage>();
        if (!victim) continue;
        const Vec3 way = WayAside(enemy->transform.Position());
        victim->TakeDamage({.knockBackForce = knockbackForce, .data = {.attackDir = way}});
    }
}

Vec3 SideKnockbackAura::WayAside(const Vec3& position) const {
    const Vec3 way = Normalize(ProjectOnPlane(Flat(position - transform.Position()), transform.Forward()));
    return way == Zero ? transform.Right() : way;
}
