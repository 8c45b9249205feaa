#include "engine/physics/DebugShapes.h"

#include <cmath>
#include <vector>

#include "engine/physics/PhysicsWorld.h"
#include "engine/time/Time.h"

namespace {
const Color WallColor = Hex("#8fa3b8"), TriggerColor = Hex("#4fd66b"), TargetColor = Hex("#ff9a3c");
const Color MissColor = Hex("#ffe14d"), FoundColor = Hex("#ff4d4d");

bool showQueries = false;
int frameOfQueries = 0;
std::vector<Physics::Line> queries, lines;

const Color& ColorOf(const Collider& collider) {
    switch (collider.GetKind()) {
        case Collider::Kind::Trigger:
            return TriggerColor;
        case Collider::Kind::Target:
            return TargetColor;
        default:
            return WallColor;
    }
}

void DrawArc(std::vector<Physics::Line>& to, const Vec3& center, const Vec3& right, const Vec3& up, float turns,
             const Color& color) {
    constexpr int PiecesOfTurn = 16;
    const int pieces = int(PiecesOfTurn * turns);
    Vec3 last = center + right;
    for (int i = 1; i <= pieces; i++) {
        const float angle = 2 * Pi * float(i) / PiecesOfTurn;
        const Vec3 next = center + right * std::cos(angle) + up * std::sin(angle);
        to.push_back({last, next, color});
        last = next;
    }
}

void DrawBox(std::vector<Physics::Line>& to, const Shape& shape, const Color& color) {
    const auto corner = [&](int number) {
        const Vec3 side(number & 1 ? 1 : -1, number & 2 ? 1 : -1, number & 4 ? 1 : -1);
        return shape.center + shape.rotation * (side * shape.core);
    };
    for (int from = 0; from < 8; from++) {
        for (int bit = 1; bit < 8; bit <<= 1) {
            if (!(from & bit)) to.push_back({corner(from), corner(from | bit), color});
        }
    }
}

void DrawCapsule(std::vector<Physics::Line>& to, const Shape& shape, const Color& color) {
    const Vec3 x = shape.rotation * Right * shape.radius, z = shape.rotation * Forward * shape.radius;
    const Vec3 up = shape.rotation * Up, half = up * shape.core.y;
    for (const float end : {-1.0f, 1.0f}) {
        const Vec3 center = shape.center + half * end, tip = up * (shape.radius * end);
        DrawArc(to, center, x, z, 1, color);
        DrawArc(to, center, x, tip, 0.5f, color);
        DrawArc(to, center, z, tip, 0.5f, color);
    }
    for (const Vec3& side : {x, -x, z, -z}) {
        to.push_back({shape.center + side - half, shape.center + side + half, color});
    }
}

void Draw(std::vector<Physics::Line>& to, const Shape& shape, const Color& color) {
    if (shape.radius > 0) {
        DrawCapsule(to, shape, color);
    } else if (!shape.IsPoint()) {
        DrawBox(to, shape, color);
    }
}
}  // namespace

void DebugShapes::AddQuery(const Shape& shape, const Vec3& way, bool found) {
    if (!showQueries) return;
    if (frameOfQueries != Time::Frame()) queries.clear();
    frameOfQueries = Time::Frame();
    const Color& color = found ? FoundColor : MissColor;
    Shape end = shape;
    end.center += way;
    Draw(queries, end, color);
    queries.push_back({shape.center, end.center, color});
}

std::span<const Physics::Line> Physics::DebugLines() {
    PhysicsWorld& world = PhysicsWorld::Now();
    world.CatchUp();
    lines.clear();
    for (const ColliderGrid::Entry& entry : world.grid.Entries()) Draw(lines, entry.shape, ColorOf(*entry.collider));
    if (showQueries && frameOfQueries == Time::Frame()) lines.insert(lines.end(), queries.begin(), queries.end());
    return lines;
}

void Physics::SetShowQueries(bool on) {
    showQueries = on;
}
