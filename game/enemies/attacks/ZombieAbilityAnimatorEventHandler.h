#pragma once
#include <string>

#include "engine/feedback/Feedback.h"
#include "game/core/Enums.h"

class EnemyCombat;
class EnemyControllerBase;
class StatsCalculator;
struct EnemyVolley;

/// Deals an enemy's blows, shots and blasts when his clips say that the moment has come.
class ZombieAbilityAnimatorEventHandler : public Component {
public:
    /// What makes his kind special.
    struct Trade {
        std::string windUp, strike;  // feedbacks
        EnemyProjectileType shot = EnemyProjectileType::MageProjectile;
        const char* muzzle = "head";       // a bone
        bool canSpawnRangeFinder = false;  // a mark shows where each of his shots will hit
    };
    Feedback activeskill_FB, boomSkill_FB;
    float explodeRadius = 2.3f;  // metres

    explicit ZombieAbilityAnimatorEventHandler(const Trade& trade);

    void OnCreate() override;
    void OnAnimationEvent(std::string_view operation, int number) override;

private:
    struct Moment;

    const EnemyProjectileType shot;
    const char* const muzzle;
    const bool canSpawnRangeFinder;

    // Beside it on the same object.
    EnemyCombat* combat = nullptr;
    EnemyControllerBase* controller = nullptr;
    StatsCalculator* calculator = nullptr;

    void WindUp() { activeskill_FB.Play(); }
    void Bite();
    void WarnOfHeavyStrike();
    void StrikeHeavily();
    void Explode();
    void Shoot(EnemyVolley volley);
    void HurtHeroWithin(float radius);
};
