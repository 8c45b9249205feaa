#include "game/weapons/orbits/Orbiter.h"

#include <array>

void Orbiter::Fly(float passed) {
    BulletStep step;
    if (!PrepareStep(passed, step)) return;
    std::array<Hit, 10> hits;
    const Hit* met = step.hasHit ? &step.hit : nullptr;
    if (step.needsSweep) {
        const Filter filter(settings.HitMask(), false);
        const int count = Physics::SphereCastAll({step.from, step.way}, step.radius, step.length, hits, filter);
        met = EvaluateSweepHits(std::span(hits).first(size_t(count)));
    }
    if (met) ProcessHit(*met, step);
    FinalizeStep(step, passed);
}

void Orbiter::FlyTo(const Vec3& place, float passed) {
    const Vec3 way = place - transform.Position();
    if (passed <= 0 || way == Zero) return;
    direction = Normalize(way);
    speedFactor = Length(way) / passed / LaunchSpeed;
    Fly(passed);
}
