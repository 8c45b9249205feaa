#include "game/events/sky/Lightning.h"

#include "engine/core/Random.h"
#include "engine/visuals/Shapes.h"
#include "game/core/AirOrder.h"
#include "game/player/Hero.h"

void Lightning::OnCreate() {
    bolt = object.CreateChild("Bolt").Add<Line>();
    bolt->pattern = Ribbon::Pattern::Lightning;
    bolt->startColor = bolt->endColor = Hex("#cfd8ff");
    bolt->startWidth = 0.7f;
    bolt->endWidth = 1.6f;
    bolt->tile = 6;
    bolt->shine = 1;
    bolt->object.SetActive(false);
}

void Lightning::OnDisable() {
    Flare(false);
}

/// Two flares each time: more of them would hurt the eyes.
Routine Lightning::Strike() {
    constexpr float Shortest = 4, Longest = 9, First = 0.09f, Dark = 0.1f, Second = 0.16f;
    for (;;) {
        co_await Seconds(Random::Looks().Range(Shortest, Longest));
        Place();
        Flare(true);
        co_await Seconds(First);
        Flare(false);
        co_await Seconds(Dark);
        Flare(true);
        lightning_FB.Play();
        co_await Seconds(Second);
        Flare(false);
    }
}

/// Where nobody would take it for a danger: behind what he fights.
void Lightning::Place() {
    constexpr float Height = 18;
    Random& chance = Random::Looks();
    const Vec3 ground = Flat(Hero::Place()) + Vec3(chance.Range(-7, 7), 0, chance.Range(10, 14));
    bolt->points = {ground, ground + Vec3(chance.Range(-3, 3), Height, 0)};
}

void Lightning::Flare(bool isOn) {
    if (bolt) bolt->object.SetActive(isOn);
    if (!isOn) return flash.Lift();
    const auto shine = [](Atmosphere& air) {
        air.sky += Vec3(0.35f, 0.4f, 0.6f);
        air.rim *= 1.5f;
    };
    flash = AirLayer(AirOrder::Weather, shine);
}
