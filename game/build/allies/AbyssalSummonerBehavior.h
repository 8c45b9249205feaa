#pragma once
#include "game/build/allies/FlyingAlly.h"

/// Swims through the air above the hero, dives at an enemy whom it sees, and bursts into a ring of bullets.
class AbyssalSummonerBehavior : public FlyingAlly {
public:
    AbyssalSummonerBehavior()
        : FlyingAlly({.targetAltitude = 3, .horizontalSpeed = 10, .swarmHeight = 0.5f, .scanPause = 0.4f}) {}

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void OnEnable() override;

private:
    bool wasMoving = false;

    float Altitude() const override;
    void Move(const Vec3& way) override;
    EnemyControllerBase* FindEnemy() const override;
    Routine Attack(Vec3 enemy) override;

    bool CanSee(const EnemyControllerBase& enemy) const;
    void Show(std::string_view state);
    bool Dive(const Vec3& goal);
    void LightFuse();
    void Explode();
    void HurtNeighbours() const;
    void SendRing() const;
};
