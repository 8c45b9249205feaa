#pragma once
#include <cstdint>
#include <span>

#include "engine/physics/Shape.h"

class Collider;

/// What a query looks for: a mask of layers, and whether triggers count.
struct Filter {
    uint32_t layers;
    bool triggers;

    Filter(uint32_t layers = ~0u, bool triggers = true) : layers(layers), triggers(triggers) {}
};

/// What a cast has met. Reads as false where it met nothing.
struct Hit {
    Collider* collider = nullptr;
    Vec3 point{0}, normal{0};
    float distance = 0;

    explicit operator bool() const { return collider; }
};

struct SphereCastCommand {
    Ray ray;
    float radius = 0;  // 0 casts a ray
    float length = 0;
    Filter filter;
};

/// Asks the world what is where, at once: whatever was moved, turned or scaled before the call counts.
///
/// Hits come nearest first, one for each collider; what doesn't fit into the caller's buffer is the farthest.
/// A ray never sees a collider that it begins in. Neither does a solid that asks for the nearest hit; asked for all,
/// it reports such colliders first, with distance 0 and point zero.
namespace Physics {
constexpr float Endless = 1e5f;
constexpr int LayerCount = 32;

/// Everyone's gravity, in metres a second squared. Each scene begins with 9.81 downwards.
Vec3 Gravity();
void SetGravity(const Vec3& gravity);
/// The table of who meets whom: triggers notice and walls stop each other. Each scene begins with all of them meeting.
bool Meets(int layer, int other);
void SetMeets(int layer, int other, bool meets);

Hit Raycast(const Ray& ray, float length = Endless, const Filter& filter = {});
Hit SphereCast(const Ray& ray, float radius, float length = Endless, const Filter& filter = {});
/// Moves any box, capsule or sphere along a direction.
Hit Cast(const Shape& shape, const Vec3& direction, float length = Endless, const Filter& filter = {});
int RaycastAll(const Ray& ray, float length, std::span<Hit> hits, const Filter& filter = {});
int SphereCastAll(const Ray& ray, float radius, float length, std::span<Hit> hits, const Filter& filter = {});
int CastAll(const Shape& shape, const Vec3& direction, float length, std::span<Hit> hits, const Filter& filter = {});
/// All hits of many casts: `hitsEach` places for each command, and what stays free there has no collider.
void SphereCasts(std::span<const SphereCastCommand> commands, std::span<Hit> hits, int hitsEach);

/// Colliders that a shape touches, in no special order.
int Overlap(const Shape& shape, std::span<Collider*> found, const Filter& filter = {});
int OverlapSphere(const Vec3& center, float radius, std::span<Collider*> found, const Filter& filter = {});
bool Touches(const Shape& shape, const Filter& filter = {});

/// Adds all colliders to the debug lines; the queries are there by themselves.
void DrawColliders();

// What the world does with it.
void BeginStep();
void Step();
void End();
/// Shows interpolated bodies between where they were a step ago (0) and where they are (1).
void ShowBodies(float fraction);
}  // namespace Physics
