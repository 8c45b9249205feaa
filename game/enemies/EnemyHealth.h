#pragma once
#include "engine/scene/Object.h"
#include "game/core/EventManager.h"

class EnemyData;
class EnemyState;

/// Prepares an enemy for each of his lives, and takes him out of play when a wave or an event ends.
class EnemyHealth : public Component {
public:
    /// Calls with a boss's health whenever he is hit.
    static EventChannel<float>& OnBossHPChanged();

    bool IsAlive() const;
    void SetUpStartWaveValue(float HP);

    /// His entrance is over: the fight begins.
    void RegisterUIBoss();
    void DeactivateNormalZombie();
    /// Whoever came with an event runs away, and falls a little later.
    void DeactivateEventZombie();
    void ActiveDisableOnWaveEnd();

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    EnemyData* data = nullptr;
    EnemyState* state = nullptr;

    void Vanish();
    Routine FleeAndDie();
    Routine JoinTimeStop();
};
