#pragma once
#include "engine/core/Math.h"
#include "game/run/SpawnCommand.h"

/// Those who come together, and how they stand around the hero.
struct Formation {
    SpawnShape shape = SpawnShape::Edge_Circle;
    Vec3 center{0};
    int count = 1;
    float distance = 18, spacing = 1.5f;  // metres from the centre, and from one to the next

    /// Draws what the shape leaves open: which line, or where around the centre a group gathers.
    void Settle();
    /// How many find a place: a square takes as many on each of its sides.
    int Places() const;
    Vec3 Place(int index) const;
    /// Groups stay together on their way.
    bool IsGroup() const { return shape == SpawnShape::Group_Circle || shape == SpawnShape::Group_Square; }

private:
    Vec3 OnCircle(int index, float radius) const;
    Vec3 OnSquare(int index) const;
    Vec3 InGrid(int index) const;
    Vec3 InLine(int index, const Vec3& direction) const;
};
