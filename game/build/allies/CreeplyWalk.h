#pragma once
#include "engine/scene/Object.h"

class Body;

/// Feet for a creeply: they keep to the ground, step over kerbs, climb walls that they meet head-on and slip along all
/// others. Its object floats above them.
class CreeplyWalk : public Component {
public:
    static constexpr float GroundPivotOffset = 1.47f;  // metres from the feet up to the object
    static constexpr float moveSpeed = 6;              // metres a second

    /// What it walks with.
    static CreeplyWalk& AddTo(Object& creeply);

    // One of the two in each step of physics.
    void Towards(const Vec3& goal);
    void Stand();

    void OnEnable() override;

private:
    Body* body = nullptr;
    bool isClimbing = false;

    Vec3 Feet() const;
    void Turn(const Vec3& way);
    void Climb(const Vec3& wall);
    float FallOrLand() const;
    float StepUp(const Vec3& direction) const;
};
