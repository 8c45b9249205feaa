#pragma once
#include "game/core/Singleton.h"

enum class ZombiesNameEnum : int;

/// Some waves bring one enemy who has outgrown all others: he enters alone, with a bar above him and an outline.
class MutatedEnemyManager : public Singleton<MutatedEnemyManager> {
public:
    Object* CurrentMutatedEnemy() const { return mutated; }

    void OnCreate() override;

private:
    Ref<Object> mutated;

    void HandleWaveStart();
    void Announce(ZombiesNameEnum kind);
    void Mutate(Object& enemy);
    void OnEnemyDied(Object& enemy);
    /// His signs go.
    void Forget();
    void CleanupWave();
};
