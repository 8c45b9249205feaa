#pragma once
#include <vector>

#include "engine/scene/Object.h"

class BulletCore;
class EnemyControllerBase;
class GroundMarker;

/// A field around the hero in which enemies and their shots are slow. It shows itself now and then, more often while
/// somebody is in it.
class SlowField : public Component {
public:
    static Object& Build();

    /// Also for those whom it holds already.
    void SetFactors(float moveSpeedMultiplier, float damageTakenMultiplier);

    void OnUpdate() override;
    void OnDisable() override { ClearAllEffects(); }

private:
    float moveSpeed = 1, damageTaken = 1;
    std::vector<Ref<EnemyControllerBase>> affectedEnemies;
    std::vector<Ref<BulletCore>> affectedProjectiles;
    float timer = 0;  // since the last look around

    GroundMarker* marker = nullptr;  // beside it
    bool isShowing = false;
    float pulseTimer = 0;

    void ScanEnemies(const Vec3& center, float radius);
    void ScanProjectiles(const Vec3& center, float radius);
    void ReleaseProjectiles();
    void ClearAllEffects();
    void Hold(EnemyControllerBase& enemy) const;
    void UpdateVisualDisplay(float scanRadius);
};
