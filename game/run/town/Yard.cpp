#include "game/run/town/Yard.h"

#include "engine/core/Random.h"

namespace {
Random& Chance() {
    return Random::Looks();
}

template <size_t Count>
const char* OneOf(const char* const (&models)[Count]) {
    return models[Chance().Index(int(Count))];
}
}  // namespace

void Yard::Build(const StreetMap& map) {
    constexpr float Outskirts = 30;  // metres of ground around the floor
    const Vec2 all = map.size + Vec2(2 * Outskirts);
    std::vector<Figure> ground;
    Pavement(map).Lay({-all / 2.0f, all}, Chance(), ground);
    Put(ground);
    Surround(map.size);
}

/// Fences on all sides, houses behind three of them: those before the camera would hide the hero.
void Yard::Surround(const Vec2& size) {
    constexpr float Inside = 1.5f;  // just behind the line that nobody crosses
    const Vec2 half = size / 2.0f - Vec2(Inside);
    Line({0, 0, half.y}, size.x, 0);
    Line({half.x, 0, 0}, size.y, 90);
    Line({-half.x, 0, 0}, size.y, -90);
    Line({0, 0, -half.y}, size.x, 180);
}

/// One side of the yard, seen from its middle.
void Yard::Line(const Vec3& middle, float length, float turn) {
    constexpr const char* Fences[] = {"fence", "fence", "fence_broken", "hedge"};
    constexpr const char* Houses[] = {"house", "house2", "house3", "tree", "tree"};
    constexpr const char* Weeds[] = {"grass", "grass", "grass2", "grass2", "bush", "rubble"};
    constexpr float FenceWidth = 4, HouseWidth = 10, FrontYard = 6;
    constexpr float BeforeCamera = 180;
    const Quat facing = Euler(0, turn, 0);
    const auto stand = [&](const char* model, float along, float behind, float scale) {
        Put(model, middle + facing * Vec3(along, 0, behind), turn, scale).ground = false;
    };
    for (float x = (FenceWidth - length) / 2; x < length / 2; x += FenceWidth) stand(OneOf(Fences), x, 0, 1);
    for (float x = -length / 2; x < length / 2; x += Chance().Range(0.4f, 1.6f)) {
        stand(OneOf(Weeds), x, Chance().Range(1.8f, FrontYard - 2), Chance().Range(0.8f, 1.6f));
    }
    if (turn == BeforeCamera) return;
    for (float x = (HouseWidth - length) / 2; x < length / 2; x += HouseWidth) {
        stand(OneOf(Houses), x + Chance().Range(-1, 1), FrontYard, Chance().Range(0.9f, 1.15f));
    }
}
