#include "game/events/sky/DarkNight.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/picture/Light.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/core/AirOrder.h"
#include "game/player/PlayerController.h"

namespace {
constexpr float Apart = 9;     // metres from one floating light to the next
constexpr float EyeLight = 3;  // how much stronger than by day eyes glow

/// Its light falls on him from above, or nobody would see his face.
Object& BuildLight() {
    Object& light = Object::Create("Lantern light");
    light.SetActive(false);
    auto& lamp = light.Add<Lamp>();
    lamp.color = Hex("#ffc88a");
    lamp.power = 11;
    lamp.reach = 7;
    lamp.flicker = 0.12f;
    GroundMark& pool = light.Add<GroundMarker>().mark;
    pool.shape = GroundMark::Shape::Glow;
    pool.size = Vec2(5);
    pool.height = 8;
    pool.color = {1, 0.74f, 0.42f, 0.42f};
    return light;
}

Object& BuildLantern() {
    Object& lantern = Object::Create("Lantern");
    lantern.SetActive(false);
    lantern.Add<ModelRenderer>("lantern").offset = {0.42f, -0.05f, 0};
    return lantern;
}
}  // namespace

void DarkNight::OnCreate() {
    constexpr Vec3 AboveHim{0, 2.5f, 0};
    light = BuildLight();
    auto* hero = PlayerController::Instance();
    if (!hero) return;
    light->SetParent(&hero->object, false);
    light->transform.SetLocalPosition(AboveHim);
    lantern = BuildLantern();
    hero->Get<Animator>()->Attach(*lantern, "hips");
}

void DarkNight::Fade(float seconds) {
    object.SetActive(true);
    LightLantern(true);
    const auto dim = [](Atmosphere& above) {
        constexpr float Left = 0.07f;
        for (Vec3* part : {&above.sun, &above.sky, &above.floor, &above.rim}) *part *= Left;
        above.fog = Zero;
        above.embers = EyeLight;
    };
    dusk = AirLayer(AirOrder::Night, dim, seconds);
}

void DarkNight::Rise(const NightColours& next, float seconds) {
    colours = &next;
    since = Time::Now();
    const auto shine = [moon = &next.moon](Atmosphere& above) {
        above.sun = *moon * 0.55f;
        above.sky = *moon * 0.2f;
        above.floor = *moon * 0.08f;
        above.rim = *moon * 1.7f;
        above.fog = Zero;
        above.clouds = 0.4f;
        above.embers = EyeLight;
    };
    moonlight = AirLayer(AirOrder::Night, shine, seconds);
}

void DarkNight::Lift() {
    colours = nullptr;
    dusk.Lift();
    moonlight.Lift();
    LightLantern(false);
    object.SetActive(false);
}

void DarkNight::LightLantern(bool isOn) {
    for (const Ref<Object>& part : {lantern, light}) {
        if (part) part->SetActive(isOn);
    }
}

/// They hang in a grid that covers the whole world, each a little off its place.
void DarkNight::Show(Frame& frame) const {
    constexpr int Columns = 2, Rows = 2;
    if (!colours) return;
    const Vec3 middle = glm::round(frame.atmosphere.heart / Apart);
    for (int row = -Rows; row <= Rows; row++) {
        for (int column = -Columns; column <= Columns; column++) {
            ShowLight(frame, int(middle.x) + column, int(middle.z) + row);
        }
    }
}

void DarkNight::ShowLight(Frame& frame, int column, int row) const {
    constexpr float Height = 2.6f, Radius = 4.6f, LampReach = 7, Power = 11, Kindling = 0.5f, OneByOne = 1.5f;
    const float chance = glm::fract(std::sin(float(column * 127 + row * 311)) * 437.58f), angle = 2 * Pi * chance;
    const float age = float(Time::Now() - since), bright = Clamp01((age - OneByOne * chance) / Kindling);
    if (bright <= 0) return;
    const Vec3 drift(std::sin(age * 0.5f + angle), 0.25f * std::sin(age * 1.3f + angle), std::cos(age * 0.4f + angle));
    const Vec3 rest(float(column) + 0.28f * std::cos(angle), 0, float(row) + 0.28f * std::sin(angle));
    const Vec3 place = rest * Apart + drift + Up * Height;
    const Color colour(Vec3(colours->lights), bright);

    frame.lights.push_back({place, LampReach, Vec3(Linear(colour)) * (Power * bright)});
    GroundMark pool{.shape = GroundMark::Shape::Glow, .position = Flat(place), .size = Vec2(Radius), .color = colour};
    pool.color.a *= 0.55f;
    frame.marks.push_back(pool);
    const float pulse = 1 + 0.12f * std::sin(age * 3 + angle);
    frame.particles.push_back({.position = place, .size = 0.75f * pulse, .color = colour, .shine = 1});
    frame.particles.push_back({.position = place, .size = 0.13f, .color = {1, 1, 1, bright}, .shine = 1});
}
