#pragma once
#include <string>
#include <vector>

#include "engine/scene/Object.h"

/// What stands behind the screens of a run, and the hero who carries them.
namespace Backdrops {
Object& PutPosed(const std::string& figure, const Vec3& place, float yaw, const char* state, float at);
/// The hero, who stands still in the middle of a movement.
Object& PutHero(const Vec3& place, float yaw, const char* state, float at);

struct Horde {
    int count = 150;
    float nearest = 2.2f;  // metres from the middle
    bool isDead = false;
    Vec3 gap{1000};  // where somebody else stands
};
/// Closes in on the middle from all sides. Returns where everybody is, the nearest first.
std::vector<Vec3> LayHorde(const Horde& horde = {});
/// The game's own steep view, with the middle of the fight in the middle of a menu's first page.
void FilmFight(float distance = 17);
}  // namespace Backdrops
