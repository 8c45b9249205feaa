#pragma once

class Object;

/// Roots that crawl out over the street from under a rift.
namespace RiftRoots {
/// Below a trigger that hangs so many metres over the ground; they go with it.
void AddTo(Object& trigger, float height);
}  // namespace RiftRoots
