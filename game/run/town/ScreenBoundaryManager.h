#pragma once
#include "engine/cameras/Camera.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/physics/Collider.h"
#include "game/core/Layers.h"

/// Four unseen walls that stand on the ground along the edges of the picture and follow the camera: what flies about
/// stays in sight.
class ScreenBoundaryManager : public Component {
public:
    int boundaryLayer = Layer::ScreenBounds;
    float thickness = 10, height = 20;  // half of each lies inside, and below the ground
    float groundY = 0;
    Ref<Camera> cam;
    Ref<VirtualCamera> fight;  // the walls are there only while it guides the view; without it, always
    Ref<BoxCollider> topWall, bottomWall, leftWall, rightWall;

    /// Switched off.
    static Object& Build(VirtualCamera& fight);

    void OnStart() override;
    void OnLateUpdate() override;

private:
    BoxCollider& CreateWall(const char* name);
    /// Where a corner of the view meets the ground; one that looks above the horizon gives the world's origin.
    Vec3 Corner(float x, float y) const;
    void Place(BoxCollider& wall, const Vec3& from, const Vec3& to) const;
};
