#pragma once
#include <optional>

#include "game/build/allies/Ally.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

class CreeplyWalk;
class EnemyControllerBase;

/// A small bomb on feet: it walks to the nearest enemy, or after the hero if there is none, winds itself up and goes
/// off. Its first enemy stays its only one: if he dies, it goes on to where he fell.
class CreeplyAlly : public Ally {
public:
    void OnEnable() override;
    void OnPhysicsStep() override;
    void OnDisable() override;

protected:
    static constexpr float explodeRadius = 5;
    static constexpr float PreExplodeDuration = 0.5f;

    Ref<Object> model;  // hangs from the object down to the ground

    /// What both kinds have in common.
    void AddParts(SpawnerType kind);
    /// While it winds itself up.
    virtual void Warn() {}
    /// Only where somebody can see it.
    virtual void Explode() = 0;

private:
    CreeplyWalk* walk = nullptr;
    Ref<EnemyControllerBase> targetEnemy;
    std::optional<Vec3> lastTargetPos;  // where he was last seen alive
    Vec3 swarmOffset{0};
    float movingTimeout = 0;  // seconds that it will still walk
    bool isWalking = false;

    void SetOut();
    Routine Live();
    void Show(std::string_view state);
    void WatchEnemy();
    std::optional<Vec3> FindGoal() const;
};
