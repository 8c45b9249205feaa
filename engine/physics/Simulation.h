#pragma once
#include <memory>
#include <vector>

#include "engine/physics/Body.h"
#include "engine/physics/ColliderGrid.h"

/// Lets bodies fall, push each other and stop at walls. Bullet does the sums; triggers and targets never reach it.
/// What it makes for a body or a collider stays there while they are switched off: many come back again and again.
class Simulation {
public:
    Simulation();
    ~Simulation();

    void Add(Body& body);
    void Remove(Body& body);
    /// The game may have moved the body's object: then the body goes there as well.
    void Follow(Body& body);

    /// A collider is new, or was moved or changed.
    void Refresh(Collider& collider, Body* body, const Shape& shape);
    void Remove(Collider& collider);

    void Step(const Vec3& gravity, ColliderGrid& grid);
    /// Tells who began to touch whom in the last step.
    void TellContacts();
    /// Shows interpolated bodies between where they were a step ago (0) and where they are (1).
    void Show(float fraction);

private:
    struct Contact;
    struct Room;
    std::unique_ptr<Room> room;

    void Stand(Collider& collider, const Shape& shape);
    void Rebuild(SimulatedBody& one);
    void Prepare(SimulatedBody& one, const Vec3& gravity);
    void LookAhead(SimulatedBody& one, ColliderGrid& grid);
    std::optional<Shape::Touch> FindStop(const SimulatedBody& one, const Vec3& way, ColliderGrid& grid) const;
    void Finish(SimulatedBody& one);
    void CollectContacts();
    void KeepOldContacts();
};
