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

/// The evening behind the houses: a panel that stands in the world.
void PaintSky() {
    constexpr Vec2 Size(2600, 460);
    Canvas& sky = Canvas::Create("Sky");
    sky.inWorld = true;
    sky.inFront = false;
    sky.metresPerUnit = 0.1f;
    sky.Get<Area>()->size = Size;
    sky.transform.SetPosition({0, 16, 110});
    Widgets::Panel(sky.object, "Air", Size).style = Widgets::BarePlate(Hex("#24135e"), Hex("#d8386c"));
    Widgets::Shine(sky.object, {1, 0.42f, 0.08f, 0.6f}, {.size = Vec2(1000)}, 12);
    sky.object.SetActive(true);
}

void LightTheEvening() {
    Atmosphere& air = Visuals::Air();
    air.sunFrom = {-0.75f, 0.62f, -0.35f};
    air.sun = {1.55f, 1.08f, 0.72f};
    air.fog = {0.30f, 0.10f, 0.34f};
    air.fogStart = 13;
    air.fogEnd = 48;
    air.clouds = 0;
}

/// Sees the street from one of two places.
class StreetCamera : public Component {
public:
    Vec3 upright{0}, wide{0};

    void OnUpdate() override {
        constexpr float Usual = 9 / 16.0f;
        Vec3 place = Screen::Aspect() > 1 ? wide : upright;
        place.z *= std::max(Usual / Screen::Aspect(), 1.0f);  // a narrow window sees as much to both sides
        transform.SetPose(place, Euler(8, 0, 0));
    }
};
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

void Backdrops::LayStreet() {
    LayFloor();
    PaintSky();
    LightTheEvening();
    Put("house3", {-9, 0, 19}, 160);
    Put("house2", {10.5f, 0, 21}, 200);
    Put("house", {1, 0, 27}, 180);
    Put("tower", {-4, 0, 31}, 170);
    Put("tower", {8, 0, 33}, 190);
    Put("van", {6.4f, 0, 9}, 215);
    Put("lamp", {-4.2f, 0, 5.5f});
    Put("tree", {-7.5f, 0, 10});
    Put("wreck2", Zero, 102);
    Random chance(11);
    for (int i = 0; i < 60; i++) {
        const float angle = GoldenAngle * float(i), away = 2.3f + 0.24f * float(i);
        const Vec3 place(std::sin(angle) * away, 0, std::abs(std::cos(angle)) * away * 0.9f + 0.6f);
        const float yaw = Degrees(std::atan2(-place.x, -place.z));
        PutPosed(AnyKind(chance), place, yaw, i % 3 ? "Attack" : "Run", chance.Value());
    }
}

void Backdrops::FilmStreet(const Vec3& upright, const Vec3& wide) {
    StreetCamera& street = Camera::CreateMain().object.Add<StreetCamera>();
    street.upright = upright;
    street.wide = wide;
}

ModelView& Backdrops::ShowHero(Object& parent, const Place& place, const std::string& left, const std::string& right,
                               float spread) {
    ModelView& view = Widgets::Box(parent, "Hero", place).object.Add<ModelView>();
    view.from = {0, 1, 6};
    view.towards = {0, 1.35f, 0};
    view.fieldOfView = 26;
    Object& hero = Put("hero", Zero).object;
    Animator& animator = *hero.Get<Animator>();
    animator.inRealTime = true;
    animator.Attach(Put(left, Zero).object, "handL");
    animator.Attach(Put(right, Zero).object, "handR");
    view.Show(hero);
    const Vec3 middle = hero.transform.Position();
    animator.armL = {middle + Vec3(-spread, 2.3f, 1), 1};
    animator.armR = {middle + Vec3(spread, 2.3f, 1), 1};
    return view;
}
