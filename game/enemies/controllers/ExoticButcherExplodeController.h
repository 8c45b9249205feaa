#pragma once
#include "game/enemies/controllers/HunterController.h"
#include "game/enemies/states/EnemyExplodeStates.h"

struct Model;

/// A walking bomb: goes off beside the hero, or a moment after he was shot.
class ExoticButcherExplodeController : public HunterController {
public:
    float explodeRadius = 3;    // metres
    float knockBackForce = 10;  // on the hero

    void OnCreate() override;
    void OnEnable() override;
    void OnAnimationEvent(std::string_view operation, int number) override;

protected:
    void Attack() override;

private:
    StandstillAndExplodeState attack{*this};
    const Model *mainMesh = nullptr, *lowerMesh = nullptr;  // of him, and of what his blast leaves standing
    bool hasExploded = false;                               // in this life

    void LightFuse();
    void OnDeathCallback();
    Routine GoOff();
    void ExplodeAndKnockBackAround();
    void HurtHero();
};
