#include "tools/stages/Backdrops.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/Screen.h"
#include "engine/core/Random.h"
#include "tools/stages/Scenery.h"

using namespace Scenery;

namespace {
constexpr const char* Common[] = {"melee_zombie_green", "melee_zombie_green_02", "melee_zombie_green_03",
                                  "melee_zombie_orange", "melee_zombie_overall"};
constexpr const char* Others[] = {"melee_zombie_dog",  "exotic_zombie_jump", "exotic_zombie_fire",
                                  "range_zombie_acid", "melee_big_dirt",     "exotic_butcher_explode",
                                  "exotic_giant_dash"};
constexpr float GoldenAngle = 2.39996f;

const char* AnyKind(Random& chance) {
    return chance.Chance(0.75f) ? Common[chance.Index(std::size(Common))] : Others[chance.Index(std::size(Others))];
}

}  // namespace

Object& Backdrops::PutPosed(const std::string& figure, const Vec3& place, float yaw, const char* state, float at) {
    Object& object = Put(figure, place, yaw).object;
    object.Get<Animator>()->Play(state, 0, at);
    return object;
}

Object& Backdrops::PutHero(const Vec3& place, float yaw, const char* state, float at) {
    Object& hero = PutPosed("hero", place, yaw, state, at);
    hero.Get<Animator>()->speed = 0;
    return hero;
}

std::vector<Vec3> Backdrops::LayHorde(const Horde& horde) {
    constexpr const char* Moves[] = {"Run", "Run_01", "Run_02", "Run_03", "Attack"};
    constexpr float GapSize = 2.4f;
    std::vector<Vec3> places;
    Random chance(5);
    for (int i = 0; int(places.size()) < horde.count; i++) {
        const float angle = GoldenAngle * float(i);
        const float away = horde.nearest + 0.55f * std::sqrt(float(i)) + chance.Range(0, 0.6f);
        const Vec3 place(std::sin(angle) * away, 0, std::cos(angle) * away);
        if (Distance(place, horde.gap) < GapSize) continue;
        places.push_back(place);
        const char* state = horde.isDead ? "Die_01" : Moves[chance.Index(std::size(Moves))];
        PutPosed(AnyKind(chance), place, Degrees(angle) + 180, state, horde.isDead ? 0.98f : chance.Value());
    }
    return places;
}

void Backdrops::FilmFight(float distance) {
    Camera& camera = Camera::CreateMain();
    const Quat turn = Euler(57, 0, 0);
    const float half = std::tan(Radians(camera.view.fieldOfView / 2)) * distance;  // of the view's height
    const Vec3 aside = Screen::Aspect() > 1 ? Right * half * Screen::Aspect() * 0.5f : turn * Up * half * -0.4f;
    camera.transform.SetPose(turn * Forward * -distance + aside, turn);
}
