#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyState.h"

class Body;
class FlashHitEffect;
enum class EffectPool : int;

/// A car or another large thing that the hero can shoot to pieces, or set on fire: it blows up whoever stands around
/// it, and what stands beside it a moment later. Switched on again, it is whole and stands where it stood.
class InteractableObjectHealth : public Component, public ITakeDamage {
public:
    float maxHP = 10000, currentHP = 10000;  // by chance, each time it is switched on
    bool isAlive = true;
    Feedback hitFeedback{*this, "props/hit"}, deathFeedback{*this, "props/death"};

    /// One to stand on the ground, switched off: "van", "wreck".
    static Object& Build(const std::string& model);

    bool IsAlive() const override { return isAlive; }
    void TakeDamage(const Blow& blow) override { ApplyDamage(blow.damage, blow.isCriticalDMG); }
    void TakeDamageAndSpawnBullet(const Blow& blow) override { TakeDamage(blow); }
    void TakePoisonDamage(const Blow& blow, const Poison& poison) override;
    void TakeBurnDamage(const Blow& blow, const Burn& burn) override;
    Vec3 GetWorldPos() const override { return transform.Position(); }
    float GetMaxHP() const override { return maxHP; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Body* body = nullptr;  // on only while it flies: the many that stand would cost time in each step
    FlashHitEffect* flash = nullptr;
    Ref<Object> solid;  // what people run into and climb
    Vec3 stood{0};      // before it flew
    Quat stoodTurned{NoTurn};
    Ailment corrosion, fire;

    void ApplyDamage(float damage, bool isCriticalDMG);
    void Catch(Ailment& ailment, EffectPool effect, float DPS, float duration);
    Routine Suffer(Ailment& ailment);
    void Break();
    void BlowUp();
    void Drop();
    void FlyUp();
    Routine BlinkAndVanish();
};
