/*
 * Describes clay as signed distances: negative inside, zero on the surface, positive outside.
 * Shape::Distance moves a point into the shape's own space and measures it against one basic form;
 * Lump::Distance melts the shapes together in list order, keeps left and right apart and adds
 * dents. Gradient and ColourAt sample those distances again for directions and paint. Enclose must
 * run first, since the bounding spheres it sets decide which shapes are measured at all.
 */
#include "tools/bake/Clay.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace {
constexpr float Far = 1e9f;

float Largest(const Vec3& v) {
    return std::max({v.x, v.y, v.z});
}
float Smallest(const Vec3& v) {
    return std::min({v.x, v.y, v.z});
}

// Divides by the slope of the scaled length, which is exact for a round ball and an estimate for a
// squeezed one. With radii of 2 and a point 3 away, scaled is 1.5 and steep 0.75, giving 1. The
// middle would be 0 / 0 and is answered directly.
float BallDistance(const Vec3& p, const Vec3& radii) {
    const float scaled = glm::length(p / radii), steep = glm::length(p / (radii * radii));
    return scaled < 1e-4f ? -Smallest(radii) : scaled * (scaled - 1) / steep;
}

// Measures to a box shrunk by `round` and then grows it again, so the edges turn round while the
// faces stay at halfSize.
float BrickDistance(const Vec3& p, const Vec3& halfSize, float round) {
    const Vec3 out = glm::abs(p) - halfSize + Vec3(round);
    return glm::length(glm::max(out, Vec3(0))) + std::min(Largest(out), 0.0f) - round;
}

/// A flat outline with a thickness: `outline` is the distance to the edge, `height` the one above the middle.
float SlabDistance(float outline, float height, float halfHeight, float round) {
    // The same shrinking and growing in two dimensions, across the outline and along the height.
    const Vec2 out(outline + round, std::abs(height) - halfHeight + round);
    return std::min(std::max(out.x, out.y), 0.0f) + glm::length(glm::max(out, Vec2(0))) - round;
}

/// Two balls and the cone that touches both.
float ConeDistance(const Vec3& p, const Vec4& from, const Vec4& to) {
    const Vec3 a(from), axis = Vec3(to) - a, arm = p - a;
    const float square = glm::dot(axis, axis), taper = from.w - to.w;
    // One ball swallows the other when the middles are no further apart than the radii differ,
    // such as radii 0.3 and 0.1 at 0.1 apart. No cone touches both then; this also keeps a
    // zero-length axis away from the division below.
    if (square <= taper * taper) return std::min(glm::length(arm) - from.w, glm::length(p - Vec3(to)) - to.w);
    const float along = glm::dot(arm, axis), beyond = along - square;
    // The part of the arm across the axis, scaled by `square`. The squared lengths below carry the
    // same scale, which invSquare removes after the root.
    const Vec3 aside = arm * square - axis * along;
    const float slant = square - taper * taper, invSquare = 1 / square;
    const float asideSquare = glm::dot(aside, aside);
    const float alongSquare = along * along * square, beyondSquare = beyond * beyond * square;
    // Signed squares are compared to find whether the end ball, the start ball or the slanted side
    // is nearest, without taking roots first.
    const float edge = std::copysign(taper * taper * asideSquare, taper);
    if (std::copysign(slant * beyondSquare, beyond) > edge) {
        return std::sqrt(asideSquare + beyondSquare) * invSquare - to.w;
    }
    if (std::copysign(slant * alongSquare, along) < edge) {
        return std::sqrt(asideSquare + alongSquare) * invSquare - from.w;
    }
    return (std::sqrt(asideSquare * slant * invSquare) + along * taper) * invSquare - from.w;
}

float StarOutline(const Vec2& p, float radius, float points) {
    constexpr float Sharpness = 3.2f;
    // Folds the whole star onto half of one point, with a tip along y. For 5 points a sector is 36
    // degrees and the notches lie at cos 36 - sin 36 / tan 56.25, about 0.42 of the radius.
    const float sector = Pi / points, slope = Pi / Sharpness;
    const float turn = std::atan2(p.x, p.y);
    const float angle = turn - 2 * sector * std::floor(turn / (2 * sector)) - sector;
    const Vec2 tip(std::cos(sector), std::sin(sector)), edge(std::cos(slope), std::sin(slope));
    Vec2 q = glm::length(p) * Vec2(std::cos(angle), std::abs(std::sin(angle))) - radius * tip;
    // Moves to the nearest place on the edge between tip and notch; the clamp stops at both ends.
    // The sign of q.x then tells inside from outside.
    q += edge * Clamp(-glm::dot(q, edge), 0, radius * tip.y / edge.y);
    return std::copysign(glm::length(q), q.x);
}

/// Joins two distances as if the clay had been smoothed with a thumb.
float Melt(float a, float b, float softness) {
    if (softness <= 0) return std::min(a, b);
    // Distances further apart than `softness` give the plain minimum. Two equal ones of 0.1 with
    // softness 0.04 give 0.1 - 0.04 / 4 = 0.09, so the joint bulges outwards.
    const float share = Clamp01(0.5f + 0.5f * (a - b) / softness);
    return glm::mix(a, b, share) - softness * share * (1 - share);
}

// Gives a grid corner the same value from 0 to 1 each time, so bakes can be repeated. Unsigned
// arithmetic lets the products wrap and takes negative coordinates.
float Scatter(int x, int y, int z) {
    uint32_t hash = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u + uint32_t(z) * 2147483645u;
    hash = (hash ^ (hash >> 13)) * 1274126177u;
    return float((hash ^ (hash >> 16)) & 0xffff) / 65535.0f;
}

/// Soft noise from -1 to 1.
float Noise(const Vec3& p) {
    // The curve is level at both ends of a cell, so no creases show where cells meet. Floor,
    // unlike a cast, also works below zero.
    const Vec3 base = glm::floor(p), linear = p - base, part = linear * linear * (3.0f - 2.0f * linear);
    const int x = int(base.x), y = int(base.y), z = int(base.z);
    const auto row = [&](int dy, int dz) {
        return glm::mix(Scatter(x, y + dy, z + dz), Scatter(x + 1, y + dy, z + dz), part.x);
    };
    const float value =
        glm::mix(glm::mix(row(0, 0), row(1, 0), part.y), glm::mix(row(0, 1), row(1, 1), part.y), part.z);
    return value * 2 - 1;
}

}  // namespace

// The sphere may be larger than needed but must not be too small, or SideDistance would skip a
// shape that matters.
void Shape::Enclose() {
    Vec3 middle(0);
    switch (form) {
        case Form::Ball:
            reach = Largest(size);
            break;
        case Form::Brick:
            reach = glm::length(size);
            break;
        case Form::Drum:
            reach = glm::length(Vec2(size));
            break;
        case Form::Ring:
            reach = size.x + round;
            break;
        case Form::Star:
            reach = size.x + size.y;
            break;
        case Form::Tube: {
            Vec3 low(Far), high(-Far);
            for (const Vec4& knot : path) {
                low = glm::min(low, Vec3(knot) - knot.w);
                high = glm::max(high, Vec3(knot) + knot.w);
            }
            // The middle of the knots' box, not the smallest sphere; the loop then stretches the
            // reach to the furthest knot.
            middle = (low + high) * 0.5f;
            reach = 0;
            for (const Vec4& knot : path) reach = std::max(reach, glm::length(Vec3(knot) - middle) + knot.w);
        }
    }
    center = position + turn * (middle * flat);
    reach *= Largest(flat);
}

float Shape::Distance(const Vec3& point) const {
    // Multiplying from the left applies the transposed matrix, which undoes the turn as long as it
    // is a pure rotation. No part of `flat` may be zero.
    const Vec3 p = (point - position) * turn / flat;
    float distance = Far;
    switch (form) {
        case Form::Ball:
            distance = BallDistance(p, size);
            break;
        case Form::Brick:
            distance = BrickDistance(p, size, round);
            break;
        case Form::Drum:
            distance = SlabDistance(glm::length(Vec2(p.x, p.z)) - size.x, p.y, size.y, round);
            break;
        case Form::Ring:
            distance = glm::length(Vec2(glm::length(Vec2(p.x, p.z)) - size.x, p.y)) - round;
            break;
        case Form::Star:
            distance = SlabDistance(StarOutline(Vec2(p), size.x, size.z), p.z, size.y, round);
            break;
        case Form::Tube:
            if (path.size() == 1) distance = glm::length(p - Vec3(path[0])) - path[0].w;
            for (size_t i = 0; i + 1 < path.size(); i++) {
                distance = std::min(distance, ConeDistance(p, path[i], path[i + 1]));
            }
    }
    // Squeezing distorts lengths, so the smallest factor is used to stay on the low side. With
    // flat (1, 0.5, 1), a point 0.1 outside a unit ball along x reports 0.05.
    return distance * Smallest(flat);
}

float Shape::Thickness() const {
    float thickness = round;
    if (form == Form::Ball || form == Form::Brick) thickness = Smallest(size);
    if (form == Form::Drum || form == Form::Star) thickness = std::min(size.x, size.y);
    for (const Vec4& knot : path) thickness = std::max(thickness, knot.w);
    return thickness * Smallest(flat);
}

void Lump::Enclose() {
    low = Vec3(Far);
    high = Vec3(-Far);
    for (Shape& shape : shapes) {
        shape.Enclose();
        twoSided |= shape.side != 0;
        // Cuts and paint add no clay and so don't widen the box, though their side still counts
        // above.
        if (shape.cut || shape.paint) continue;
        low = glm::min(low, shape.center - shape.reach);
        high = glm::max(high, shape.center + shape.reach);
    }
}

// Shapes in the middle count for both sides. Order matters: a cut only takes from the shapes
// listed before it.
float Lump::SideDistance(const Vec3& point, int side) const {
    float distance = Far;
    for (const Shape& shape : shapes) {
        if (shape.paint || shape.side * side < 0) continue;
        const float nearest = glm::length(point - shape.center) - shape.reach;
        if (shape.cut) {
            // Cutting is a melted maximum of the clay and the inverse of the cutter, written with
            // Melt by turning the signs around.
            if (nearest < shape.melt - distance) distance = -Melt(-distance, shape.Distance(point), shape.melt);
        } else if (nearest < distance + shape.melt) {
            distance = Melt(distance, shape.Distance(point), shape.melt);
        }
    }
    return distance;
}

float Lump::Distance(const Vec3& point) const {
    constexpr float DentReach = 0.1f;
    float distance = SideDistance(point, 1);
    // A plain minimum, so the two sides may touch but get no soft joint.
    if (twoSided) distance = std::min(distance, SideDistance(point, -1));
    // Dents move the surface by at most 0.008 times `dents`, so points further out are spared the
    // noise.
    if (dents <= 0 || distance > DentReach) return distance;
    return distance + dents * (0.0055f * Noise(point * 7.3f + 3.0f) + 0.0025f * Noise(point * 17.0f));
}

// Four samples at the corners of a tetrahedron instead of six along the axes. The corners add up
// to zero, so the common distance cancels, and 4 * step scales the rest to a slope.
Vec3 Lump::Gradient(const Vec3& point, float step) const {
    constexpr Vec3 Corners[] = {{1, -1, -1}, {-1, -1, 1}, {-1, 1, -1}, {1, 1, 1}};
    Vec3 sum(0);
    for (const Vec3& corner : Corners) sum += corner * Distance(point + corner * step);
    return sum / (4 * step);
}

Vec3 Lump::ColourAt(const Vec3& point) const {
    Vec3 result = colour;
    for (const Shape& shape : shapes) {
        if (!shape.paint) continue;
        // Half covered right on the paint's edge, fully from paintEdge inside it. Later paint goes
        // over earlier paint, and paintEdge must be above zero.
        const float covered = 1 - glm::smoothstep(-shape.paintEdge, shape.paintEdge, shape.Distance(point));
        result = glm::mix(result, shape.colour, covered);
    }
    return result;
}
