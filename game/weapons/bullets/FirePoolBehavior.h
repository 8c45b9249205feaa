#pragma once
#include "engine/scene/Object.h"

/// Burning ground: whoever stands in it catches fire, again and again, until it has burnt down or the wave is over.
class FirePoolBehavior : public Component {
public:
    float radius = 1.8f;
    float lifeTime = 5;
    float DPS = 10, burnDuration = 3;  // of whoever caught fire

    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();

    void OnCreate() override;
    void OnEnable() override;

private:
    Routine BurnDown();
    void DamageNearbyEnemies() const;
    void BurnNearbyProps() const;
    void Despawn() { object.SetActive(false); }
};
