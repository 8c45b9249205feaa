#pragma once
#include "engine/physics/ColliderGrid.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/Touching.h"

/// All that physics knows of the scene.
struct PhysicsWorld {
    Vec3 gravity{0, -9.81f, 0};
    uint32_t meets[Physics::LayerCount];  // for each layer a mask of others
    ColliderGrid grid;
    Simulation simulation;
    Touching touching;

    PhysicsWorld();
    /// The one of the current scene, begun at its first use.
    static PhysicsWorld& Now();
    static void End();

    /// Learns what was moved, switched on or changed since the last time.
    void CatchUp();
    /// A collider was switched off: it leaves at once.
    void Forget(Collider& collider);

private:
    void Refresh(Collider& collider);
};
