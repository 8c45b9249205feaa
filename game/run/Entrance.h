#pragma once
#include "engine/core/Math.h"

class Object;

/// The moment in which a great enemy enters: while it lasts, the view goes to him and back, and the others stand still.
class Entrance {
public:
    static constexpr float Seconds = 3, SlowFor = 1, SlowScale = 0.2f;  // of real time

    /// Nothing hurts the hero meanwhile.
    explicit Entrance(Object& enemy);
    Entrance(const Entrance&) = delete;
    ~Entrance();

    /// A clear spot on the ground near a point of a circle, drawn by chance.
    static Vec3 Spot(const Vec3& center, float radius, float clearance);
};
