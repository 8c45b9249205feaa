#pragma once
#include "engine/tween/Tween.h"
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
    static constexpr float MutatesFor = 0.45f;  // seconds
    /// For this life he outgrows his kind.
    void Mutate(float healthMultiplier, float sizeMultiplier);

    /// His entrance is over: the fight begins.
    void RegisterUIBoss();
    void DeactivateNormalZombie();
    /// Whoever came with an event runs away, and falls a little later.
    void DeactivateEventZombie();
    void ActiveDisableOnWaveEnd();
    /// Swells, shrinks and is gone: nobody has killed him.
    void PlayScaleOut();

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    EnemyData* data = nullptr;
    EnemyState* state = nullptr;

    Tween scaleOut;

    void Vanish();
    void LeaveFight();
    Routine FleeAndDie();
    Routine JoinTimeStop();
};
