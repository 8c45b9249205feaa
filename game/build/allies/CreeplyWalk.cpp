#include "game/build/allies/CreeplyWalk.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/core/Layers.h"

namespace {
constexpr float HighestStep = 1.2f;  // what is higher has to be climbed
const Filter Solid(Layer::Mask(Layer::Environment, Layer::Ground, Layer::MutualPlatform, Layer::Default), false);

Hit FindGround(const Vec3& from) {
    constexpr float Deepest = 50;
    return Physics::Raycast({from, -Up}, Deepest, Solid);
}
}  // namespace

CreeplyWalk& CreeplyWalk::AddTo(Object& creeply) {
    constexpr float Girth = 0.35f, AboveGround = 0.25f;
    creeply.Add<SphereCollider>(Girth).SetCenter(Up * (AboveGround + Girth - GroundPivotOffset));
    auto& body = creeply.Add<Body>();
    body.gravity = false;
    body.friction = 0;
    body.frozenRotation = true;
    body.interpolated = true;
    body.excludedLayers = Layer::Mask(Layer::Enemy);
    auto& walk = creeply.Add<CreeplyWalk>();
    walk.body = &body;
    return walk;
}

void CreeplyWalk::OnEnable() {
    constexpr float Above = 2;
    isClimbing = false;
    body->velocity = Zero;
    const Vec3 place = transform.Position();
    if (const Hit ground = FindGround(place + Up * Above)) {
        transform.SetPosition({place.x, ground.point.y + GroundPivotOffset, place.z});
    }
}

Vec3 CreeplyWalk::Feet() const {
    return body->Position() - Up * GroundPivotOffset;
}

void CreeplyWalk::Stand() {
    isClimbing = false;
    body->velocity = Up * FallOrLand();
}

void CreeplyWalk::Towards(const Vec3& goal) {
    constexpr float Agility = 10, Reach = 0.8f, Steep = 0.4f, HeadOn = 0.2f;
    const Vec3 direction = Normalize(Flat(goal - body->Position()));
    // On its way up a wall it looks for that with its feet: once they find none, they are over the edge.
    const Vec3 eyes = Feet() + Up * (isClimbing ? 0.05f : HighestStep);
    const Hit wall = Physics::Raycast({eyes, direction}, Reach, Solid);
    isClimbing = wall && std::abs(wall.normal.y) <= Steep && Dot(direction, wall.normal) < -HeadOn;
    if (isClimbing) return Climb(-Normalize(Flat(wall.normal)));
    const Vec3 pace = Lerp(Flat(body->velocity), direction * moveSpeed, Agility * Time::StepLength);
    body->velocity = pace + Up * std::max(FallOrLand(), StepUp(direction));
    Turn(pace);
}

/// Presses against the wall, and physics keeps it out.
void CreeplyWalk::Climb(const Vec3& wall) {
    constexpr float Haste = 1.4f;
    body->velocity = (wall + Up * Haste) * moveSpeed;
    Turn(wall);
}

void CreeplyWalk::Turn(const Vec3& way) {
    constexpr float Speed = 15, Slowest = 0.1f;
    if (Length(way) < Slowest) return;
    body->MoveRotation(Slerp(body->Rotation(), LookRotation(way), Speed * Time::StepLength));
}

/// Metres a second upwards that keep its feet on the ground, or let it fall there.
float CreeplyWalk::FallOrLand() const {
    constexpr float Gravity = 28, InTheAir = 0.15f, Knees = 1.5f;
    const Hit ground = FindGround(Feet() + Up * Knees);
    const float height = ground ? Feet().y - ground.point.y : Physics::Endless;
    const float landing = -height / Time::StepLength;
    if (height <= InTheAir) return landing;
    return std::max(landing, std::min(body->velocity.y, 0.0f) - Gravity * Time::StepLength);
}

/// The same for a kerb ahead. Slopes need no step.
float CreeplyWalk::StepUp(const Vec3& direction) const {
    constexpr float Ahead = 0.9f, Lowest = 0.05f, Speed = 10, Level = 0.99f;
    const Hit step = FindGround(Feet() + direction * Ahead + Up * (HighestStep + Lowest));
    const float rise = step ? step.point.y - Feet().y : 0;
    if (rise <= Lowest || step.normal.y < Level) return -Physics::Endless;
    return std::min(Speed, (rise + Lowest) / Time::StepLength);
}
