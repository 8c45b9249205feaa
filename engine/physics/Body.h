#pragma once
#include <span>

#include "engine/physics/Physics.h"
#include "engine/scene/Object.h"

enum class ForceKind {
    Force,          // acts over one physics step; mass counts
    Acceleration,   // the same, whatever the mass
    Impulse,        // at once; mass counts
    VelocityChange  // at once, whatever the mass
};

/// Lets an object fall, be pushed and be stopped, with all colliders on it and below it.
/// Writing to the object's transform moves the body too.
class Body : public Component {
public:
    float mass = 1;
    float friction = 0.5f;  // 0 for whoever is steered by velocity: he would hang on every wall
    float bounce = 0;
    float drag = 0, angularDrag = 0.05f;  // share of the speed lost in a second
    bool gravity = true;
    bool frozenRotation = false;  // by physics; the game may still turn it
    bool interpolated = false;    // shows a pose between two steps, so that it moves smoothly in every frame
    uint32_t includedLayers = 0, excludedLayers = 0;  // masks against the table of who meets whom
    Vec3 velocity{0};                                 // metres a second
    Vec3 angularVelocity{0};                          // radians a second about the world's axes

    /// A kinematic body goes only where the game puts it, and pushes what is in its way.
    bool IsKinematic() const { return kinematic; }
    void SetKinematic(bool on);

    void AddForce(const Vec3& force, ForceKind kind = ForceKind::Force);
    void AddTorque(const Vec3& torque, ForceKind kind = ForceKind::Force);
    /// Goes there with the next physics step, pushing others on its way if it is kinematic.
    void MovePosition(const Vec3& position);
    void MoveRotation(const Quat& rotation);

    /// Where physics has it; an interpolated body is shown a little behind.
    Vec3 Position() const;
    Quat Rotation() const;

    /// What its own colliders (walls and targets) would touch first on their way. It never finds itself.
    Hit Sweep(const Vec3& direction, float length, const Filter& filter = {}) const;
    int SweepAll(const Vec3& direction, float length, std::span<Hit> hits, const Filter& filter = {}) const;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Simulation;

    bool kinematic = false;
    Vec3 force{0}, torque{0};  // until the next step
};
