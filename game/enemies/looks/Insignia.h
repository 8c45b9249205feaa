#pragma once

class Object;

/// What tells a special enemy from his kind, even in a crowd.
namespace Insignia {
/// A skull so many metres over his feet.
void AddSkull(Object& enemy, float height);
/// For zombies of the crowd's own build.
void AddThorns(Object& enemy);
void Remove(const Object& enemy);
}  // namespace Insignia
