#include "engine/physics/DebugShapes.h"

#include <cmath>

#include "engine/debug/DebugDraw.h"
#include "engine/physics/PhysicsWorld.h"

namespace {
constexpr Color WallColor{0.55f, 0.63f, 0.72f, 1}, TriggerColor{0.3f, 0.85f, 0.42f, 1}, TargetColor{1, 0.6f, 0.23f, 1};

const Color& ColorOf(Collider::Kind kind) {
    if (kind == Collider::Kind::Trigger) return TriggerColor;
    return kind == Collider::Kind::Target ? TargetColor : WallColor;
}

/// A half circle from one side over the tip to the other.
void DrawCap(const Vec3& center, const Vec3& side, const Vec3& tip, const Color& color) {
    constexpr int Pieces = 6;
    Vec3 last = center + side;
    for (int i = 1; i <= Pieces; i++) {
        const float angle = Pi * float(i) / Pieces;
        const Vec3 next = center + side * std::cos(angle) + tip * std::sin(angle);
        DebugDraw::Line(last, next, color);
        last = next;
    }
}

void DrawCapsule(const Shape& shape, const Color& color) {
    const Vec3 up = shape.rotation * Up, half = up * shape.core.y, tip = up * shape.radius;
    for (const Vec3& axis : {Right, Forward}) {
        const Vec3 side = shape.rotation * axis * shape.radius;
        DrawCap(shape.center + half, side, tip, color);
        DrawCap(shape.center - half, side, -tip, color);
        for (const Vec3& edge : {side, -side}) {
            DebugDraw::Line(shape.center + edge - half, shape.center + edge + half, color);
        }
    }
    const Vec3 right = shape.rotation * Right * shape.radius, forward = shape.rotation * Forward * shape.radius;
    for (const Vec3& center : {shape.center + half, shape.center - half}) {
        for (const Vec3& side : {forward, -forward}) DrawCap(center, right, side, color);
    }
}
}  // namespace

void DebugShapes::AddQuery(const Shape& shape, const Vec3& way, bool found) {
    if (DebugDraw::IsOn())
        DebugDraw::Line(shape.center, shape.center + way, found ? DebugDraw::Red : DebugDraw::Yellow);
}

void Physics::DrawColliders() {
    if (!DebugDraw::IsOn()) return;
    PhysicsWorld& world = PhysicsWorld::Now();
    world.CatchUp();
    for (const ColliderGrid::Entry& entry : world.grid.Entries()) {
        const Color& color = ColorOf(entry.collider->GetKind());
        if (entry.shape.radius > 0) {
            DrawCapsule(entry.shape, color);
        } else {
            DebugDraw::Box(Pose(entry.shape.center, entry.shape.rotation), entry.shape.core * 2.0f, color);
        }
    }
}
