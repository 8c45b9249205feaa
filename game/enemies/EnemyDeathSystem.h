#pragma once
#include <vector>

#include "game/core/Singleton.h"

/// How a corpse leaves: it lies for a while, then sinks into the ground.
struct Sinking {
    float delay = 0, duration = 0;  // seconds
    float speed = 0;                // metres a second
};

/// Lets the dead fall, lie and sink, and switches them off.
class EnemyDeathSystem : public Singleton<EnemyDeathSystem> {
public:
    float tickRate = 0.05f;  // seconds

    /// Once for each life.
    static void Register(Object& enemy, const Sinking& sinking);
    /// Whoever is switched off is none of the dead any more.
    static void Forget(const Object& enemy);

    void OnUpdate() override;

private:
    struct DeathEntry {
        Object* enemy;
        Sinking sinking;
        float timer, velocityY, groundY;
    };
    std::vector<DeathEntry> deaths;
    float tickTimer = 0;

    void Advance(DeathEntry& death) const;
};
