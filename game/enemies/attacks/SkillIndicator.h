#pragma once
#include <span>

#include "engine/scene/Object.h"
#include "engine/tween/Ease.h"

class Animator;
class GroundMarker;

/// Shows on the ground where a blow will fall: its mark fills up, and once it is full the blow is there.
class SkillIndicatorHandler : public Component {
public:
    static constexpr float UntilClosed = 60;  // seconds; whoever threatens takes it away long before

    float fillDuration = 5;                // seconds
    float setDeactiveDelay = UntilClosed;  // seconds that it stays when it is full
    Ease fillEaseCurve = Ease::Linear;
    Ref<Animator> caster;  // whoever threatens: where his time is slowed, the mark waits with him

    /// Of what threatened is nothing left.
    void DeactivateIndicator() { object.SetActive(false); }

    /// All marks that can be seen now.
    static std::span<SkillIndicatorHandler* const> Shown();
    float Age() const { return timer; }  // seconds
    float SecondsLeft() const { return fillDuration - timer; }
    bool Covers(const Vec3& place) const;

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

protected:
    Ref<GroundMarker> marker;
    float timer = 0;

    virtual void Draw();
};

/// A circle of that kind. Every use sets its size anew.
class SimpleSkillIndicator : public SkillIndicatorHandler {
public:
    float maxCenterScale = 1;  // metres across the blast

    struct Settings {
        float fillDuration = 5, setDeactiveDelay = UntilClosed, maxCenterScale = 1;
        Animator* caster = nullptr;
    };
    /// One from the pool, if there is one.
    static Object* Show(const Vec3& position, const Settings& settings);
    void Set(const Settings& settings);

    void OnDisable() override;

protected:
    void Draw() override;
};

/// An arrow of that kind, along a way. Every use sets its size anew.
class ArrowSkillIndicator : public SkillIndicatorHandler {
public:
    struct Settings {
        float fillDuration = 0.5f, setDeactiveDelay = UntilClosed;
        float maxWidth = 1, maxLength = 5;  // metres of what will come along there
        Ease fillEaseCurve = Ease::Linear;
        Animator* caster = nullptr;
    };
    void Setup(const Settings& settings);

protected:
    void Draw() override;

private:
    float maxWidth = 1, maxLength = 5;
};

/// The pools of both kinds of marks.
namespace SkillIndicators {
Object& BuildCircle();
void AddPools(Object& managers);
}  // namespace SkillIndicators
