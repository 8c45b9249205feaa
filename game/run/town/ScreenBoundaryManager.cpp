#include "game/run/town/ScreenBoundaryManager.h"

#include <cmath>

#include "engine/physics/Body.h"

Object& ScreenBoundaryManager::Build(VirtualCamera& fight) {
    constexpr float Thin = 1;  // as thick as usual they would stand beside the hero in an upright window
    Object& bounds = Object::Create("Screen Bounds");
    auto& manager = bounds.Add<ScreenBoundaryManager>();
    manager.thickness = Thin;
    manager.fight = fight;
    return bounds;
}

void ScreenBoundaryManager::OnStart() {
    Camera* main = Camera::Main();
    cam = main ? main : Get<Camera>();
    topWall = CreateWall("TopWall");
    bottomWall = CreateWall("BottomWall");
    leftWall = CreateWall("LeftWall");
    rightWall = CreateWall("RightWall");
}

BoxCollider& ScreenBoundaryManager::CreateWall(const char* name) {
    Object& wall = object.CreateChild(name);
    wall.SetLayer(boundaryLayer);
    wall.Add<Body>().SetKinematic(true);
    return wall.Add<BoxCollider>();
}

void ScreenBoundaryManager::OnLateUpdate() {
    // Close-ups look above the horizon, and their edges cross the arena.
    const bool isThere = cam && (!fight || VirtualCamera::Live() == fight.Get());
    for (const Ref<BoxCollider>& wall : {topWall, bottomWall, leftWall, rightWall}) wall->object.SetActive(isThere);
    if (!isThere) return;
    const Vec3 bottomLeft = Corner(0, 0), bottomRight = Corner(1, 0), topLeft = Corner(0, 1), topRight = Corner(1, 1);
    Place(*topWall, topLeft, topRight);
    Place(*bottomWall, bottomRight, bottomLeft);
    Place(*leftWall, bottomLeft, topLeft);
    Place(*rightWall, topRight, bottomRight);
}

Vec3 ScreenBoundaryManager::Corner(float x, float y) const {
    const Ray ray = cam->ViewToRay({x, y});
    if (ray.direction.y == 0) return Zero;
    const float distance = (groundY - ray.origin.y) / ray.direction.y;
    return distance > 0 ? ray.At(distance) : Zero;
}

void ScreenBoundaryManager::Place(BoxCollider& wall, const Vec3& from, const Vec3& to) const {
    constexpr float Shortest = 0.01f, Leap = 3, Slack = 0.1f;  // metres
    const float length = Distance(from, to);
    if (length < Shortest) return;
    const Vec3 size(thickness, height, length + 2 * thickness), middle = (from + to) / 2.0f;
    const Quat turn = LookRotation(to - from);
    if (Distance(size, wall.Size()) > Slack) wall.SetSize(size);  // a new size costs physics a new shape
    auto& body = *wall.Get<Body>();
    if (Distance(body.Position(), middle) > Leap) {
        body.transform.SetPose(middle, turn);  // the view has cut to somewhere else: nobody is swept along
    } else {
        body.MovePosition(middle);
        body.MoveRotation(turn);
    }
}
