#include "game/weapons/orbits/Orbiter.h"

void Orbiter::FlyTo(const Vec3& place, float passed) {
    const Vec3 way = place - transform.Position();
    if (passed <= 0 || way == Zero) return;
    direction = Normalize(way);
    speedFactor = Length(way) / passed / LaunchSpeed;
    BulletCore::ManualUpdate(passed);
}
