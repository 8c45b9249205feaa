#include "game/run/Formation.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Random.h"

void Formation::Settle() {
    constexpr int Lines = 4;
    if (shape == SpawnShape::Random_Line) {
        shape = SpawnShape(int(SpawnShape::Left_Line) + Random::Game().Index(Lines));
    } else if (IsGroup()) {
        center += Normalize(Flat(Random::Game().InsideSphere())) * distance;
    }
}

int Formation::Places() const {
    return std::max(shape == SpawnShape::Edge_Square ? count / 4 * 4 : count, 0);
}

Vec3 Formation::Place(int index) const {
    switch (shape) {
        case SpawnShape::Edge_Circle:
            return OnCircle(index, distance);
        case SpawnShape::Group_Circle:
            return OnCircle(index, spacing);
        case SpawnShape::Edge_Square:
            return OnSquare(index);
        case SpawnShape::Group_Square:
            return InGrid(index);
        case SpawnShape::Left_Line:
            return InLine(index, -Right);
        case SpawnShape::Right_Line:
            return InLine(index, Right);
        case SpawnShape::Down_Line:
            return InLine(index, -Forward);
        default:
            return InLine(index, Forward);
    }
}

Vec3 Formation::OnCircle(int index, float radius) const {
    const float angle = 2 * Pi * float(index) / float(count);
    return center + Vec3(std::cos(angle), 0, std::sin(angle)) * radius;
}

/// Four at a time, one on each side.
Vec3 Formation::OnSquare(int index) const {
    const float half = distance / 2;
    const int perSide = count / 4;
    const float along = perSide < 2 ? 0 : Lerp(-half, half, float(index / 4) / float(perSide - 1));
    const Vec3 sides[] = {{along, 0, half}, {along, 0, -half}, {-half, 0, along}, {half, 0, along}};
    return center + sides[index % 4];
}

Vec3 Formation::InGrid(int index) const {
    const int side = int(std::ceil(std::sqrt(float(count))));
    const float first = -float(side - 1) * spacing / 2;
    return center + Vec3(first + float(index / side) * spacing, 0, first + float(index % side) * spacing);
}

/// The line stands across the way to the hero.
Vec3 Formation::InLine(int index, const Vec3& direction) const {
    const float along = (float(index) - float(count - 1) / 2) * spacing;
    return center + direction * distance + Cross(Up, direction) * along;
}
