#pragma once

class Object;

/// The hero as a prefab: his figure, his body, and all that makes him act.
namespace Hero {
constexpr float Radius = 0.35f, Height = 1.9f;

Object& Build();
}  // namespace Hero
