#pragma once
#include "engine/core/Math.h"

/// A solid in the world. Each is a core (a point, a line or a box) with a skin of `radius` around it.
struct Shape {
    Vec3 center{0};
    Quat rotation{NoTurn};
    Vec3 core{0};  // half the core's size along its own axes; a capsule's line lies along its y
    float radius = 0;

    static Shape Sphere(const Vec3& center, float radius) { return {center, NoTurn, Zero, radius}; }
    static Shape Box(const Vec3& center, const Vec3& size, const Quat& rotation = NoTurn) {
        return {center, rotation, size * 0.5f, 0};
    }
    /// `height` is measured from tip to tip, along the capsule's own y.
    static Shape Capsule(const Vec3& center, float radius, float height, const Quat& rotation = NoTurn);
    static Shape Capsule(const Vec3& firstBall, const Vec3& secondBall, float radius);

    bool IsPoint() const { return core == Zero && radius == 0; }
    Bounds WorldBounds() const;
    /// The point itself where it lies inside.
    Vec3 ClosestPoint(const Vec3& point) const;
    bool Overlaps(const Shape& other) const;

    enum class Meeting { Never, Ahead, Already };
    struct Touch {
        float distance = 0;
        Vec3 point{0}, normal{0};  // on the shape that stands still
    };
    /// Moves this shape along a unit direction until it touches another. `touch` is set only for a meeting ahead.
    Meeting Sweep(const Vec3& direction, float length, const Shape& other, Touch& touch) const;
};
