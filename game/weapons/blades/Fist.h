#pragma once
#include "engine/tween/Tween.h"
#include "game/weapons/blades/BladeWeapon.h"

/// Punches straight ahead, then leaps from one enemy to the next. Evolved, it punches a hole into the world.
class Fist : public BladeWeapon {
public:
    void OnUpdate() override;
    void Turn(Blade& blade) override;

private:
    double lastBlackholeTime = -999;

    Start StartOf(int index, int count) override;
    Routine Fly(Blade& blade) override;
    EnemyControllerBase* NextTarget(Blade& blade) const;
    static Tween Dash(Blade& blade, const Vec3& goal);
    void Land(Blade& blade, float squash, float seconds) const;
};
