#pragma once
#include "game/build/allies/Ally.h"

class EnemyControllerBase;

/// Rises, and flies after the hero until it sees an enemy. What it does then is up to its kind.
class FlyingAlly : public Ally {
public:
    struct Habits {
        float targetAltitude;   // metres
        float horizontalSpeed;  // metres a second; it follows the hero at a part of that
        float swarmHeight;      // how far above or below the others it may fly
        float scanPause;        // seconds from one look around to the next
    };
    const Habits habits;

    explicit FlyingAlly(const Habits& habits) : habits(habits) {}

    void OnEnable() override;
    void OnDisable() override;

protected:
    static constexpr float Sight = 35;

    /// In the world.
    virtual float Altitude() const = 0;
    virtual void Move(const Vec3& way) { transform.Translate(way); }
    virtual EnemyControllerBase* FindEnemy() const = 0;
    /// At its end the ally is off, or hunts on.
    virtual Routine Attack(Vec3 enemy) = 0;

    /// Follows the hero until it sees an enemy, and attacks.
    Routine Hunt();
    void TurnTowards(const Vec3& way, float speed);

private:
    Vec3 swarmOffset{0};

    Routine Live();
    void Follow();
};
