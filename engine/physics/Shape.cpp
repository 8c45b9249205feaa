/*
 * Measures and sweeps solids by working on their cores and adding both radii to the distance.
 * Balls take short cuts: a closest point for an overlap, and for a sweep a point flying towards
 * the other solid, thickened by the ball's radius. Two plain boxes are tested for overlap by
 * separating axes. The other overlaps go through Separate with a limit, and a sweep without a ball
 * asks Separate anew after each move forward. Directions must have length 1.
 */
#include "engine/physics/Shape.h"

#include <algorithm>
#include <cmath>

namespace {
/// How far apart two solids are when they count as touching.
constexpr float Nearness = 0.0005f;

// --- Distance between two cores: the point nearest to the origin in the space of their differences. ---

struct Corner {
    Vec3 onFirst, onSecond, gap;
};

/// A point, line, triangle or tetrahedron of corners, and the share each has in the point nearest to the origin.
struct Simplex {
    Corner corners[4];
    float shares[4] = {1, 0, 0, 0};
    int count = 0;

    Vec3 Nearest() const {
        Vec3 sum{0};
        for (int i = 0; i < count; i++) sum += corners[i].gap * shares[i];
        return sum;
    }
    void Keep(std::initializer_list<std::pair<int, float>> kept) {
        const Simplex before = *this;
        count = 0;
        for (const auto& [corner, share] : kept) {
            corners[count] = before.corners[corner];
            shares[count++] = share;
        }
    }
};

// Finds the origin's foot on the line and drops a corner when the foot lies beyond the other. Gaps
// (-1, 1, 0) and (3, 1, 0) give 4 / 16 = 0.25, so the shares are 0.75 and 0.25 and the nearest
// point is (0, 1, 0).
void ReduceLine(Simplex& simplex) {
    const Vec3 a = simplex.corners[0].gap, way = simplex.corners[1].gap - a;
    const float lengthSquared = LengthSquared(way);
    const float share = lengthSquared > 0 ? -Dot(a, way) / lengthSquared : 0;
    if (share <= 0) return simplex.Keep({{0, 1.0f}});
    if (share >= 1) return simplex.Keep({{1, 1.0f}});
    simplex.Keep({{0, 1 - share}, {1, share}});
}

// Rules out corners and edges before it settles for the inside, so that no corner without a share
// is kept. `abB` and its like say how far the origin lies along an edge, seen from a corner; a
// `beside` value is zero or less where the origin lies beyond that edge.
void ReduceTriangle(Simplex& simplex) {
    const Vec3 a = simplex.corners[0].gap, b = simplex.corners[1].gap, c = simplex.corners[2].gap;
    const Vec3 ab = b - a, ac = c - a;
    const float abA = -Dot(ab, a), acA = -Dot(ac, a);
    if (abA <= 0 && acA <= 0) return simplex.Keep({{0, 1.0f}});
    const float abB = -Dot(ab, b), acB = -Dot(ac, b);
    if (abB >= 0 && acB <= abB) return simplex.Keep({{1, 1.0f}});
    const float besideAB = abA * acB - abB * acA;
    if (besideAB <= 0 && abA >= 0 && abB <= 0) {
        const float share = abA / (abA - abB);
        return simplex.Keep({{0, 1 - share}, {1, share}});
    }
    const float abC = -Dot(ab, c), acC = -Dot(ac, c);
    if (acC >= 0 && abC <= acC) return simplex.Keep({{2, 1.0f}});
    const float besideAC = abC * acA - abA * acC;
    if (besideAC <= 0 && acA >= 0 && acC <= 0) {
        const float share = acA / (acA - acC);
        return simplex.Keep({{0, 1 - share}, {2, share}});
    }
    const float besideBC = abB * acC - abC * acB;
    const float towardsC = acB - abB, towardsB = abC - acC;
    if (besideBC <= 0 && towardsC >= 0 && towardsB >= 0) {
        const float share = towardsC / (towardsC + towardsB);
        return simplex.Keep({{1, 1 - share}, {2, share}});
    }
    // Each edge's value, as a part of the whole, is the share of the corner opposite. For (-1, -1,
    // 1), (3, -1, 1) and (-1, 3, 1) AB, AC and BC have 64, 64 and 128, so the shares are 0.5, 0.25
    // and 0.25 and the point is (0, 0, 1).
    const float whole = besideAB + besideAC + besideBC;
    const float shareB = besideAC / whole, shareC = besideAB / whole;
    simplex.Keep({{0, 1 - shareB - shareC}, {1, shareB}, {2, shareC}});
}

/// False if the origin lies inside.
bool ReduceTetrahedron(Simplex& simplex) {
    static constexpr int Faces[4][4] = {{0, 1, 2, 3}, {0, 3, 1, 2}, {0, 2, 3, 1}, {1, 3, 2, 0}};  // and who is opposite
    Simplex best;
    float bestDistance = INFINITY;
    for (const auto& face : Faces) {
        const Vec3 a = simplex.corners[face[0]].gap;
        const Vec3 normal = Cross(simplex.corners[face[1]].gap - a, simplex.corners[face[2]].gap - a);
        const float origin = -Dot(a, normal), opposite = Dot(simplex.corners[face[3]].gap - a, normal);
        // A product of zero stays in: with all four corners in one plane `opposite` is 0 for each
        // face, and skipping them would claim that the origin lies inside.
        if (origin * opposite > 0) continue;  // on the same side: this face doesn't look at the origin
        Simplex triangle;
        triangle.count = 3;
        for (int i = 0; i < 3; i++) triangle.corners[i] = simplex.corners[face[i]];
        ReduceTriangle(triangle);
        const float distance = LengthSquared(triangle.Nearest());
        if (distance >= bestDistance) continue;
        bestDistance = distance;
        best = triangle;
    }
    if (bestDistance == INFINITY) return false;
    simplex = best;
    return true;
}

bool Reduce(Simplex& simplex) {
    if (simplex.count == 2) ReduceLine(simplex);
    if (simplex.count == 3) ReduceTriangle(simplex);
    return simplex.count < 4 || ReduceTetrahedron(simplex);
}

struct Separation {
    Vec3 onFirst{0}, onSecond{0};
    float distance = 0;  // 0: the cores overlap
};

/// A shape's core with its axes worked out, since many corners are asked of it.
struct Core {
    Vec3 center;
    Mat3 axes;
    Vec3 size;

    explicit Core(const Shape& shape) : center(shape.center), axes(glm::mat3_cast(shape.rotation)), size(shape.core) {}
    // The sign of each axis against `way` picks the corner: an unturned size (1, 2, 3) along (1,
    // -1, 0) gives the center plus (1, -2, 3). Sizes of 0 add nothing, so lines and points need no
    // case of their own.
    Vec3 FarthestAlong(const Vec3& way) const {
        Vec3 corner = center;
        for (int i = 0; i < 3; i++) corner += axes[i] * std::copysign(size[i], Dot(axes[i], way));
        return corner;
    }
};

/// Measures exactly, or only until it is clear on which side of `limit` the distance lies.
Separation Separate(const Core& first, const Core& second, float limit = -1) {
    constexpr int MostRounds = 32;
    constexpr float Precision = 1e-5f;
    Simplex simplex;
    Vec3 gap = first.center - second.center;
    if (LengthSquared(gap) == 0) gap = Up;
    for (int round = 0; round < MostRounds; round++) {
        Corner next{first.FarthestAlong(-gap), second.FarthestAlong(gap), {}};
        next.gap = next.onFirst - next.onSecond;
        // `gap` leads from the second core to the first. Along it no points of the two are closer
        // than these corners, so `surelyFree` divided by the gap's length is a lower bound of the
        // distance. Once the simplex has corners, that length is an upper bound.
        const float distanceSquared = LengthSquared(gap), surelyFree = Dot(gap, next.gap);
        // With a limit the bounds may decide early. INFINITY and 0 then stand for beyond and
        // within, and are no measured distances.
        if (limit >= 0 && surelyFree > limit * std::sqrt(distanceSquared)) return {{}, {}, INFINITY};
        if (limit >= 0 && simplex.count > 0 && distanceSquared <= limit * limit) return {};
        if (simplex.count > 0 && distanceSquared - surelyFree <= Precision * distanceSquared) break;
        const Simplex before = simplex;
        simplex.corners[simplex.count++] = next;
        if (!Reduce(simplex)) return {};
        const Vec3 nearer = simplex.Nearest();
        if (LengthSquared(nearer) < Precision * Precision) return {};
        // A flat triangle can divide by zero and give NaN, which compares as false, so the last
        // good simplex is put back. The first corner is exempt: the gap before it came from the
        // centers and may well be shorter.
        const bool isBetter = LengthSquared(nearer) < distanceSquared;  // never said of a number that is none
        if (before.count > 0 && !isBetter) {
            simplex = before;
            break;
        }
        gap = nearer;
    }
    Separation result;
    for (int i = 0; i < simplex.count; i++) {
        result.onFirst += simplex.corners[i].onFirst * simplex.shares[i];
        result.onSecond += simplex.corners[i].onSecond * simplex.shares[i];
    }
    result.distance = Distance(result.onFirst, result.onSecond);
    return result;
}

/// Whether nothing fits between two plain boxes. Exact however large they are: the search for the smallest distance
/// loses itself deep inside a large one, where the numbers grow too coarse.
bool DoBoxesMeet(const Core& first, const Core& second) {
    constexpr float Parallel = 1e-6f;
    const Vec3 way = second.center - first.center;
    // Two boxes are apart on an axis if their centers are farther from each other than both half
    // widths together: with halves of 0.5, a distance of 1.2 parts them and 0.9 doesn't. The axis
    // needs no length of 1, as both sides of the comparison grow with it.
    const auto parts = [&](const Vec3& axis) {
        float reach = 0;
        for (int i = 0; i < 3; i++) {
            reach += std::abs(Dot(first.axes[i], axis)) * first.size[i];
            reach += std::abs(Dot(second.axes[i], axis)) * second.size[i];
        }
        return std::abs(Dot(way, axis)) > reach;
    };
    for (int i = 0; i < 3; i++) {
        if (parts(first.axes[i]) || parts(second.axes[i])) return false;
    }
    // Boxes crossing edge to edge may be parted by none of their sides, but by an axis square to
    // an edge of each. Nearly parallel edges give a product close to zero, too coarse to trust,
    // and the sides cover that case.
    for (int i = 0; i < 9; i++) {
        const Vec3 axis = Cross(first.axes[i / 3], second.axes[i % 3]);
        if (LengthSquared(axis) > Parallel && parts(axis)) return false;
    }
    return true;
}

Vec3 ClosestInCore(const Shape& shape, const Vec3& point) {
    const Vec3 local = Inverse(shape.rotation) * (point - shape.center);
    return shape.center + shape.rotation * glm::clamp(local, -shape.core, shape.core);
}

// --- A point on its way towards a solid with a skin. All of it happens in the solid's own space. ---

constexpr float Missed = INFINITY;

// Solves for where a way of length 1 enters the ball: from 5 away, straight at a radius of 1,
// `along` is -5, `outside` 24 and `root` 1, which gives 4. Heading inwards from inside gives 0,
// and moving away from the center misses.
float ReachBall(const Vec3& from, const Vec3& way, const Vec3& center, float radius) {
    const Vec3 offset = from - center;
    const float along = Dot(offset, way), outside = LengthSquared(offset) - radius * radius;
    const float root = along * along - outside;
    if (root < 0 || along > 0) return Missed;
    return std::max(0.0f, -along - std::sqrt(root));
}

/// A line of half length `half` along one axis through `center`, with a skin.
float ReachRod(const Vec3& from, const Vec3& way, const Vec3& center, int axis, float half, float radius) {
    const Vec3 offset = from - center;
    const int u = (axis + 1) % 3, v = (axis + 2) % 3;
    const float speed = way[u] * way[u] + way[v] * way[v];
    float height = offset[axis];
    if (speed > 1e-12f) {
        const float along = offset[u] * way[u] + offset[v] * way[v];
        const float outside = offset[u] * offset[u] + offset[v] * offset[v] - radius * radius;
        const float root = along * along - speed * outside;
        if (root < 0) return Missed;
        // Who starts within the endless cylinder around the line can come in only through an end,
        // the one on the side where he is.
        if (outside > 0) {
            if (along > 0) return Missed;
            const float distance = (-along - std::sqrt(root)) / speed;
            // The height at which that cylinder is met: up to `half` it is the rod's side, beyond
            // it the ball at that end decides. From (2, 0, 0) along -x, a rod on y with radius 0.5
            // is met after 1.5.
            height += way[axis] * distance;
            if (std::abs(height) <= half) return distance;
        }
    }
    Vec3 end = center;
    end[axis] += std::copysign(half, height);
    return ReachBall(from, way, end, radius);
}

// Each pair of sides cuts a stretch out of the way, and what all three share lies inside. From x =
// -3 along +x, a half size of 1 gives 2 to 4. `enter` begins at 0, so a box behind is missed and a
// start inside gives 0.
float ReachPlainBox(const Vec3& from, const Vec3& way, const Vec3& size) {
    float enter = 0, leave = Missed;
    for (int i = 0; i < 3; i++) {
        if (way[i] == 0) {
            if (std::abs(from[i]) > size[i]) return Missed;
            continue;
        }
        const float perMetre = 1 / way[i], half = size[i] * std::abs(perMetre), middle = -from[i] * perMetre;
        enter = std::max(enter, middle - half);
        leave = std::min(leave, middle + half);
    }
    return enter <= leave ? enter : Missed;
}

// The thickened plain box is right wherever the way enters over a flat side. With size 1 and
// radius 0.5, coming along -x, y = 0.5 enters at (1.5, 0.5, 0), past one side, and that stands. y
// = 1.2 enters past two, and the rod there is met at about x = 1.458 instead.
float ReachRoundedBox(const Vec3& from, const Vec3& way, const Vec3& size, float radius) {
    const float outer = ReachPlainBox(from, way, size + radius);
    if (outer == Missed || radius == 0) return outer;
    const Vec3 entry = glm::abs(from + way * outer);
    const int sidesPassed = (entry.x > size.x) + (entry.y > size.y) + (entry.z > size.z);
    if (sidesPassed <= 1) return outer;
    // It came in past an edge: the rounded box is made of three plain ones and twelve rods.
    float nearest = Missed;
    for (int axis = 0; axis < 3; axis++) {
        Vec3 thicker = size;
        thicker[axis] += radius;
        nearest = std::min(nearest, ReachPlainBox(from, way, thicker));
        for (int corner = 0; corner < 4; corner++) {
            Vec3 edge{0};
            // Two bits of `corner` pick the signs of the four edges along this axis. The rods'
            // round ends cover the box's corners.
            edge[(axis + 1) % 3] = size[(axis + 1) % 3] * (corner & 1 ? 1 : -1);
            edge[(axis + 2) % 3] = size[(axis + 2) % 3] * (corner & 2 ? 1 : -1);
            nearest = std::min(nearest, ReachRod(from, way, edge, axis, size[axis], radius));
        }
    }
    return nearest;
}

float Reach(const Vec3& from, const Vec3& way, const Vec3& core, float radius) {
    if (core.x != 0 || core.z != 0) return ReachRoundedBox(from, way, core, radius);
    if (core.y != 0) return ReachRod(from, way, Zero, 1, core.y, radius);
    return ReachBall(from, way, Zero, radius);
}

/// A ball (or a mere point) on its way towards any shape.
Shape::Meeting SweepBall(const Vec3& center, float radius, const Vec3& direction, float length, const Shape& other,
                         Shape::Touch& touch) {
    const float together = radius + other.radius;
    const Vec3 offset = center - other.center;
    // Who comes from afar is brought near first: squares of large numbers would swallow the small ones.
    constexpr float Afar = 5;
    // Up to `near` before the center nothing can be touched, so that way is skipped. For two balls
    // of radius 0.5, 100 apart and head on, `near` is 2 and `skipped` 98; Reach finds the last 1,
    // which makes 99.
    const float near = length > Afar ? Length(other.core) + together + 1 : 0;
    const float skipped = length > Afar ? std::max(0.0f, -Dot(offset, direction) - near) : 0;
    const Quat back = glm::conjugate(other.rotation);
    const Vec3 from = back * (offset + direction * skipped), way = back * direction;
    const Vec3 outside = from - glm::clamp(from, -other.core, other.core);
    if (skipped == 0 && LengthSquared(outside) <= together * together) return Shape::Meeting::Already;

    const float reached = Reach(from, way, other.core, together);
    if (reached == Missed || skipped + reached > length) return Shape::Meeting::Never;
    const Vec3 there = from + way * reached;
    const Vec3 onCore = glm::clamp(there, -other.core, other.core);
    Vec3 normal = (there - onCore) / std::max(together, 1e-6f);
    if (together == 0) {  // a point on a plain box: the side it is closest to
        // On the surface one side has a depth near 0 and the others lie below: (1, 0.3, -0.2) on
        // halves of 1 gives 0, -0.7 and -0.8, so x wins.
        const Vec3 depth = glm::abs(there) - other.core;
        const int axis = depth.x > depth.y ? (depth.x > depth.z ? 0 : 2) : (depth.y > depth.z ? 1 : 2);
        normal = Zero;
        normal[axis] = std::copysign(1.0f, there[axis]);
    }
    touch.distance = skipped + reached;
    touch.normal = other.rotation * normal;
    touch.point = other.center + other.rotation * (onCore + normal * other.radius);
    return Shape::Meeting::Ahead;
}

bool IsBall(const Shape& shape) {
    return shape.core == Zero;
}
}  // namespace

// The line is what both round ends leave of the height: 2 with a radius of 0.5 gives a half length
// of 0.5. A height below two radii leaves a ball.
Shape Shape::Capsule(const Vec3& center, float radius, float height, const Quat& rotation) {
    return {center, rotation, {0, std::max(0.0f, height * 0.5f - radius), 0}, radius};
}

Shape Shape::Capsule(const Vec3& firstBall, const Vec3& secondBall, float radius) {
    const Vec3 way = secondBall - firstBall;
    return {(firstBall + secondBall) * 0.5f, FromTo(Up, way), {0, Length(way) * 0.5f, 0}, radius};
}

Bounds Shape::WorldBounds() const {
    if (IsBall(*this)) return {center, Vec3(radius)};
    const Mat3 axes = glm::mat3_cast(rotation);
    const Vec3 reach = glm::abs(axes[0]) * core.x + glm::abs(axes[1]) * core.y + glm::abs(axes[2]) * core.z;
    return {center, reach + radius};
}

Vec3 Shape::ClosestPoint(const Vec3& point) const {
    const Vec3 onCore = ClosestInCore(*this, point);
    const Vec3 outward = point - onCore;
    // Points inside return here, which also keeps a vector of zero from Normalize.
    return LengthSquared(outward) <= radius * radius ? point : onCore + Normalize(outward) * radius;
}

bool Shape::Overlaps(const Shape& other) const {
    const float together = radius + other.radius;
    if (IsBall(*this)) return LengthSquared(ClosestInCore(other, center) - center) <= together * together;
    if (IsBall(other)) return LengthSquared(ClosestInCore(*this, other.center) - other.center) <= together * together;
    if (together == 0) return DoBoxesMeet(Core(*this), Core(other));
    return Separate(Core(*this), Core(other), together).distance <= together;
}

Shape::Meeting Shape::Sweep(const Vec3& direction, float length, const Shape& other, Touch& touch) const {
    if (IsBall(*this)) return SweepBall(center, radius, direction, length, other, touch);
    if (IsBall(other)) {  // the same meeting, seen by the ball
        // Found this way, the normal belongs to the shape that really moves, so it is turned round
        // and the point is set anew on the ball that stands still.
        const Meeting meeting = SweepBall(other.center, other.radius, -direction, length, *this, touch);
        touch.normal = -touch.normal;
        touch.point = other.center + touch.normal * other.radius;
        return meeting;
    }
    // Goes on by as much as is surely free, until next to nothing is left between the two.
    constexpr int MostRounds = 64;
    const float together = radius + other.radius;
    Core moving(*this);
    const Core still(other);
    if (together == 0 && DoBoxesMeet(moving, still)) return Meeting::Already;
    float travelled = 0;
    for (int round = 0; round < MostRounds; round++) {
        const Separation apart = Separate(moving, still);
        const float free = apart.distance - together;
        if (round == 0 && free <= 0) return Meeting::Already;
        // Overlapping cores have no direction between them, so the normal of the last round stays.
        if (apart.distance > 0) {
            touch.normal = (apart.onFirst - apart.onSecond) / apart.distance;
            touch.point = apart.onSecond + touch.normal * other.radius;
        }
        const float speed = -Dot(direction, touch.normal);
        if (free <= Nearness && speed > 0) break;
        // Who moves along or away from the plane between two convex solids can't meet the other
        // any more.
        if (speed <= 0) return Meeting::Never;
        // `speed` is the part of the direction that closes the gap, so the step can't overshoot: 1
        // free at a speed of 0.5 allows about 2. Half of Nearness is left over, so that the next
        // round finds them apart, yet near enough to stop.
        travelled += (free - Nearness * 0.5f) / speed;
        if (travelled > length) return Meeting::Never;
        moving.center = center + direction * travelled;
    }
    // Also reached when the rounds run out: the way so far then counts as the meeting.
    touch.distance = travelled;
    return Meeting::Ahead;
}
