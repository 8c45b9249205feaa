/*
 * Keeps one physics world, made when first asked for and dropped by End, and passes what moved or
 * was switched off in the scene on to the collider grid first and then to the simulation, which
 * needs the grid's entry.
 */
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>

#include "engine/scene/Scene.h"

namespace {
std::unique_ptr<PhysicsWorld> world;
}

PhysicsWorld::PhysicsWorld() {
    // With all 32 bits set, each layer begins by meeting every layer, itself included.
    std::fill(std::begin(meets), std::end(meets), ~0u);
}

PhysicsWorld& PhysicsWorld::Now() {
    if (!world) world = std::make_unique<PhysicsWorld>();
    return *world;
}

void PhysicsWorld::End() {
    world.reset();
}

void PhysicsWorld::CatchUp() {
    Scene& scene = *Scene::Current();
    if (!scene.HasMoved()) return;
    scene.TakeMoved([this](const Transform& transform) {
        for (const auto& component : transform.object.Components()) {
            if (Body* body = As<Body>(*component)) simulation.Follow(*body);
            if (Collider* collider = As<Collider>(*component)) Refresh(*collider);
        }
    });
}

void PhysicsWorld::Refresh(Collider& collider) {
    if (!collider.IsThere()) {
        grid.Remove(collider);
        simulation.Remove(collider);
        return;
    }
    const ColliderGrid::Entry& entry = grid.Refresh(collider);
    simulation.Refresh(collider, entry.body, entry.shape);
}

void PhysicsWorld::Forget(Collider& collider) {
    grid.Remove(collider);
    simulation.Remove(collider);
    if (!Scene::Current()->IsClosing()) touching.Leave(collider);
}
