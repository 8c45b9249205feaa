#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/physics/DebugShapes.h"
#include "engine/physics/HitList.h"
#include "engine/physics/PhysicsWorld.h"

namespace {
PhysicsWorld& Current() {
    PhysicsWorld& world = PhysicsWorld::Now();
    world.CatchUp();
    return world;
}

template <class Hits>
void SweepThrough(ColliderGrid& grid, const Shape& shape, const Vec3& direction, float length, const Filter& filter,
                  Hits& hits) {
    grid.Search(shape.WorldBounds(), direction * length, filter, [&](const ColliderGrid::Entry& entry) {
        Shape::Touch touch;
        const Shape::Meeting meeting = shape.Sweep(direction, length, entry.shape, touch);
        if (meeting != Shape::Meeting::Never) hits.Add(*entry.collider, meeting, touch);
    });
}
}  // namespace

Vec3 Physics::Gravity() {
    return PhysicsWorld::Now().gravity;
}

void Physics::SetGravity(const Vec3& gravity) {
    PhysicsWorld::Now().gravity = gravity;
}

bool Physics::Meets(int layer, int other) {
    return PhysicsWorld::Now().meets[layer] >> other & 1;
}

void Physics::SetMeets(int layer, int other, bool meets) {
    auto& table = PhysicsWorld::Now().meets;
    const auto set = [meets](uint32_t& row, int column) { row = (row & ~(1u << column)) | uint32_t(meets) << column; };
    set(table[layer], other);
    set(table[other], layer);
}

Hit Physics::Raycast(const Ray& ray, float length, const Filter& filter) {
    return SphereCast(ray, 0, length, filter);
}

Hit Physics::SphereCast(const Ray& ray, float radius, float length, const Filter& filter) {
    return Cast(Shape::Sphere(ray.origin, radius), ray.direction, length, filter);
}

Hit Physics::Cast(const Shape& shape, const Vec3& direction, float length, const Filter& filter) {
    const Vec3 way = Normalize(direction);
    NearestHit nearest;
    SweepThrough(Current().grid, shape, way, length, filter, nearest);
    DebugShapes::AddQuery(shape, way * (nearest.hit ? nearest.hit.distance : length), bool(nearest.hit));
    return nearest.hit;
}

int Physics::RaycastAll(const Ray& ray, float length, std::span<Hit> hits, const Filter& filter) {
    return SphereCastAll(ray, 0, length, hits, filter);
}

int Physics::SphereCastAll(const Ray& ray, float radius, float length, std::span<Hit> hits, const Filter& filter) {
    return CastAll(Shape::Sphere(ray.origin, radius), ray.direction, length, hits, filter);
}

int Physics::CastAll(const Shape& shape, const Vec3& direction, float length, std::span<Hit> hits,
                     const Filter& filter) {
    const Vec3 way = Normalize(direction);
    HitList list(hits, way, shape.IsPoint());
    SweepThrough(Current().grid, shape, way, length, filter, list);
    DebugShapes::AddQuery(shape, way * length, list.count > 0);
    return list.count;
}

void Physics::SphereCasts(std::span<const SphereCastCommand> commands, std::span<Hit> hits, int hitsEach) {
    if (hits.size() < commands.size() * size_t(hitsEach)) {
        Log::Error("Sphere casts want room for ", commands.size() * size_t(hitsEach), " hits, not ", hits.size());
        commands = commands.first(hits.size() / size_t(hitsEach));
    }
    for (const SphereCastCommand& command : commands) {
        const std::span<Hit> own = hits.first(size_t(hitsEach));
        hits = hits.subspan(size_t(hitsEach));
        const int count = SphereCastAll(command.ray, command.radius, command.length, own, command.filter);
        for (Hit& free : own.subspan(size_t(count))) free.collider = nullptr;
    }
}

int Physics::Overlap(const Shape& shape, std::span<Collider*> found, const Filter& filter) {
    size_t count = 0;
    Current().grid.Search(shape.WorldBounds(), Zero, filter, [&](const ColliderGrid::Entry& entry) {
        if (count < found.size() && shape.Overlaps(entry.shape)) found[count++] = entry.collider;
    });
    DebugShapes::AddQuery(shape, Zero, count > 0);
    return int(count);
}

int Physics::OverlapSphere(const Vec3& center, float radius, std::span<Collider*> found, const Filter& filter) {
    return Overlap(Shape::Sphere(center, radius), found, filter);
}

bool Physics::Touches(const Shape& shape, const Filter& filter) {
    Collider* found[1];
    return Overlap(shape, found, filter) > 0;
}

void Physics::End() {
    PhysicsWorld::End();
}

void Physics::BeginStep() {
    Current().simulation.Show(1);
}

void Physics::Step() {
    PhysicsWorld& world = Current();
    world.simulation.Step(world.gravity, world.grid);
    world.CatchUp();
    world.simulation.TellContacts();
    world.CatchUp();
    world.touching.Step(world.grid);
}

void Physics::ShowBodies(float fraction) {
    Current().simulation.Show(fraction);
}
