#include "game/weapons/bullets/SideKnockbackAura.h"

#include <array>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/core/Helper.h"
#include "game/core/ITakeDamage.h"

void SideKnockbackAura::OnUpdate() {
    timer += Time::Delta();
    if (timer < tickRate) return;
    timer = 0;
    std::array<Collider*, 20> found;
    const int count = Physics::OverlapSphere(transform.Position(), radius, found, Helper::enemyLayers);
    for (int i = 0; i < count; i++) {
        auto* victim = found[size_t(i)]->Get<ITakeDamage>();
        if (!victim) continue;
        const Vec3 way = WayAside(found[size_t(i)]->transform.Position());
        victim->TakeDamage({.knockBackForce = knockbackForce, .data = {.attackDir = way}});
    }
}

Vec3 SideKnockbackAura::WayAside(const Vec3& position) const {
    const Vec3 way = Normalize(ProjectOnPlane(Flat(position - transform.Position()), transform.Forward()));
    return way == Zero ? transform.Right() : way;
}
