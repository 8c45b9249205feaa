#pragma once
#include "engine/scene/Object.h"
#include "game/core/ITakeDamage.h"

class EnemyState;

/// Takes what the hero's side deals to an enemy, and strikes the hero when a clip says so. So far he just falls.
class EnemyCombat : public Component, public ITakeDamage {
public:
    bool IsAlive() const override;
    void TakeDamage(const Blow& blow) override;
    Vec3 GetWorldPos() const override { return transform.Position() + Up * 1.5f; }
    float GetMaxHP() const override;

    void OnCreate() override;
    void OnEnable() override;
    void OnAnimationEvent(std::string_view operation, int number) override;

private:
    EnemyState* state = nullptr;
};
