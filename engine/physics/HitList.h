#pragma once
#include <span>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

inline bool IsNearer(const Hit& a, const Hit& b) {
    return a.distance != b.distance ? a.distance < b.distance : a.collider->id < b.collider->id;
}

/// Keeps the one hit that comes first. What a cast begins in is passed over.
struct NearestHit {
    Hit hit;

    void Add(Collider& collider, Shape::Meeting meeting, const Shape::Touch& touch) {
        const Hit next{&collider, touch.point, touch.normal, touch.distance};
        if (meeting == Shape::Meeting::Ahead && (!hit || IsNearer(next, hit))) hit = next;
    }
};

/// Fills the caller's buffer, nearest first; what falls off its end is the farthest.
class HitList {
public:
    int count = 0;

    /// A ray, unlike a solid, doesn't see what it begins in.
    HitList(std::span<Hit> room, const Vec3& direction, bool isRay) : room(room), direction(direction), isRay(isRay) {}

    void Add(Collider& collider, Shape::Meeting meeting, const Shape::Touch& touch) {
        if (meeting == Shape::Meeting::Ahead) Insert({&collider, touch.point, touch.normal, touch.distance});
        if (meeting == Shape::Meeting::Already && !isRay) Insert({&collider, Zero, -direction, 0});
    }

private:
    std::span<Hit> room;
    Vec3 direction;
    bool isRay;

    void Insert(const Hit& hit) {
        const bool isFull = size_t(count) == room.size();
        if (isFull && (room.empty() || !IsNearer(hit, room.back()))) return;
        size_t place = size_t(isFull ? count - 1 : count);
        for (; place > 0 && IsNearer(hit, room[place - 1]); place--) room[place] = room[place - 1];
        room[place] = hit;
        if (!isFull) count++;
    }
};
