#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/EventManager.h"
#include "game/enemies/EnemyDeathSystem.h"

class Animator;
class EnemyControllerBase;
class EnemyData;
class EnemyState;
struct DamageSourceData;

/// What an enemy's death is worth and how it looks: drops, a stain, and a corpse that sinks or nothing but a burst.
class EnemyDeath : public Component {
public:
    Sinking lying{.delay = 1, .duration = 1, .speed = 8};
    Sinking falling{.delay = 0, .duration = 0, .speed = 18};  // from high above the ground
    EventChannel<> OnDeath;
    Feedback deathFeedback;

    explicit EnemyDeath(const char* feedback = "") : deathFeedback(*this, feedback) {}

    /// Once for each life.
    void ProcessDeath(float damage, bool spawnBullets, const DamageSourceData& dmgSource);

    void OnCreate() override;
    void OnDisable() override;

private:
    EnemyData* data = nullptr;
    EnemyState* state = nullptr;
    EnemyControllerBase* controller = nullptr;
    Animator* animator = nullptr;

    void FlashLast();
    void FaceHero();
    void Count(const DamageSourceData& dmgSource);
    void TellEveryone();
    void Drop(const DamageSourceData& dmgSource);
    void LeaveStain();

    void Burst(float damage);
    void PlayDefaultDeathVFX();
    void PlayDeathAnimation();
    void DieAnimated();
    void DieAsElite();
    void LeaveLootBox();
    void DieAsBoss();
    Routine SlowDown();
};
