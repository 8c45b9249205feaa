#pragma once
#include "engine/core/Math.h"

class Object;

/// The hero as a prefab: his figure, his body, and all that makes him act.
namespace Hero {
constexpr float Radius = 0.35f, Height = 1.9f;

Object& Build();
/// Where he is; the middle of the world without him.
Vec3 Place();
}  // namespace Hero
