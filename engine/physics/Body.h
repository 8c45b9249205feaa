#pragma once
#include <memory>
#include <optional>
#include <span>

#include "engine/physics/Physics.h"
#include "engine/scene/Object.h"

struct SimulatedBody;

/// Each takes effect with the next physics step.
enum class ForceKind {
    Force,          // acts over that step; mass counts
    Acceleration,   // the same, whatever the mass
    Impulse,        // a blow; mass counts
    VelocityChange  // the same, whatever the mass
};

/// Lets an object fall, be pushed and be stopped, with all colliders on it and below it.
/// Writing to the object's transform moves the body too.
class Body : public Component {
public:
    float mass = 1;
    float friction = 0.5f;  // 0 for whoever is steered by velocity: he would hang on every wall
    bool gravity = true;
    bool frozenRotation = false;  // by physics; the game may still turn it
    bool interpolated = false;    // shown, and found by queries, between two steps: it moves smoothly in every frame
    uint32_t includedLayers = 0, excludedLayers = 0;  // masks against the table of who meets whom
    Vec3 velocity{0};                                 // metres a second
    Vec3 angularVelocity{0};                          // radians a second about the world's axes

    /// A kinematic body goes only where the game puts it, and pushes what is in its way.
    bool IsKinematic() const { return kinematic; }
    void SetKinematic(bool on);

    void AddForce(const Vec3& push, ForceKind kind = ForceKind::Force);
    void AddTorque(const Vec3& push, ForceKind kind = ForceKind::Force);
    /// Goes there with the next physics step; a kinematic body pushes others on its way.
    void MovePosition(const Vec3& position) { goalPosition = position; }
    void MoveRotation(const Quat& rotation) { goalRotation = rotation; }

    /// Where physics has it; an interpolated body is shown a little behind.
    Vec3 Position() const;
    Quat Rotation() const;

    /// What its own colliders, triggers left out, would touch first on their way. It never finds itself.
    Hit Sweep(const Vec3& direction, float length, const Filter& filter = {}) const;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Simulation;
    struct Placed {
        Vec3 position{0};
        Quat rotation{NoTurn};

        bool operator==(const Placed&) const = default;
    };

    bool kinematic = false;
    Vec3 push{0}, spin{0};  // changes of the two velocities to come
    Vec3 torque{0};         // blow to come that turns it, as heavy as it is
    std::optional<Vec3> goalPosition;
    std::optional<Quat> goalRotation;
    Placed now, before;  // after the last two steps
    Placed shown;        // as last seen on the object
    std::shared_ptr<SimulatedBody> simulated;

    void Show(const Placed& placed);
    void RefreshColliders() const;
};
