#pragma once
#include "game/bosses/BossKeyAnimEventHandler.h"

/// What the abilities of Lord Bounce do to the hero.
class Boss03KeyAnimEventHandler : public BossKeyAnimEventHandler {
public:
    float poisonExplosiveGround_ImpactRadius = 4;  // metres

    /// A blob of poison that goes off a moment later. The scale is that of its radius.
    void SpawnSinglePoisonExplosive(const Vec3& point, float scale);
    void FireBouncingBomb(const Vec3& from, const Vec3& target);

    void OnCreate() override;

private:
    Feedback rageFB{*this, "boss_03/rages"};
    Ref<Object> rollingStrip, rollingBox;
    Ref<Object> blastCircle, rageBlastCircle, blastBox, rageBlastBox;
    std::optional<SimpleObjectPool> poisonPool, bombPool;
    RoutineHandle barrage;

    void SwellWithRage();
    void AddRolling();
    void AddBarrage();
    void AddBlast();
    void AddVolley();

    Vec3 SpawnPoint() const;
    Routine SpawnToxicTrail();
    Routine FinishRolling();
    Routine SpawnPoisonExplosiveGround(bool isConcurrent);
    Routine CloseIn();
    void FireFan();
    Routine SpawnBouncingBombs();
};
