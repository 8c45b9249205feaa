#pragma once
#include "game/weapons/bullets/BulletModifiers.h"
#include "game/weapons/orbits/Orbiter.h"

enum class AxePattern {
    Orbit,           // circles the hero, comes back and leaves
    Bloodstorm,      // the same, but is pulled back once more
    BloodstormBurst  // leaves at once, is pulled back and leaves for good
};

/// A thrown axe.
class AxeBehavior : public Orbiter {
public:
    /// After its launch. `angle` is its place in the batch, in degrees from where the hero looks; `returnTime` is when
    /// the whole batch turns back.
    void SetPattern(AxePattern pattern, float angle, double returnTime);
    /// Level, and never without a direction.
    static Vec3 HeroAhead();
    /// It has left for good, and leaps from one enemy to the next.
    bool IsLeaving() const;

    void ManualUpdate(float passed) override;

private:
    enum class Move { Circle, Return, Leave, PullBack };
    struct Leg {
        Move move;
        float seconds;  // of a circle: as long as its batch circles
        float speed;    // times its weapon's
    };

    std::span<const Leg> legs;
    size_t leg = 0;
    double legStart = 0, circleEnd = 0;  // game time
    Vec3 legFrom{0};
    float circleAngle = 0, placeInBatch = 0;  // degrees
    bool isStorm = false;

    static std::span<const Leg> LegsOf(AxePattern pattern);
    void Begin(size_t next);
    void Circle(float passed);
};

/// Leaps from one enemy to the next, but only on an axe that leaves, and without ever ending it.
class AxeRicochet : public RicochetBulletBehavior {
public:
    std::unique_ptr<IBulletModifier> Copy() const override { return std::make_unique<AxeRicochet>(*this); }
    void OnHit(BulletHit& hit) override;
};
