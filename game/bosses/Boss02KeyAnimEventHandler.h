#pragma once
#include "game/bosses/BossKeyAnimEventHandler.h"

/// What the abilities of Prima Fuoco do to the hero.
class Boss02KeyAnimEventHandler : public BossKeyAnimEventHandler {
public:
    // In metres, and metres a second
    float poisonExplosiveGround_ImpactRadius = 4;
    float infernoBurst_ImpactRadius = 2.5f, infernoBurst_MoveSpeed = 8;
    float skill_03_Impact_Radius = 8;
    float meteor_Impact_Radius = 3;

    void OnCreate() override;

private:
    Ref<Object> spinZone, rageSpinZone;
    Ref<Object> bigCircle, bigBox;
    std::optional<SimpleObjectPool> infernoBurstPool, infernoRainPool, poisonGroundPool;
    RoutineHandle poisonGroundRoutine, infernoRainRoutine;

    void SpinInferno();
    Routine SpawnPoisonExplosiveGround(bool isConcurrent);
    void SpawnInfernoBurstProjectile();
    Routine RunInfernoRainSequence();
    void SpawnMeteor(const Vec3& point);
};
