#include "game/run/Town.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Random.h"
#include "engine/files/Read.h"

namespace {
constexpr float TileSide = 2, EarthSide = 5;
constexpr float TileSunk = -0.04f;  // so that slabs lie level with the ground
constexpr float Outskirts = 30;     // metres of ground around the floor

/// Plants grow where slabs meet.
NAMED_ENUM(LitterPlace, Anywhere, Gap)

/// A line of data/litter.csv.
struct LitterKind {
    std::string model;
    Within<float, 1, 100'000> squareMetres = 100;  // that have one on average
    LitterPlace place = LitterPlace::Anywhere;
    float smallest = 1, largest = 1;

    RECORD(model, squareMetres, place, smallest, largest)
};

Random& Chance() {
    return Random::Looks();
}

template <size_t Count>
const char* OneOf(const char* const (&models)[Count]) {
    return models[Chance().Index(int(Count))];
}

float QuarterTurns() {
    return 90.0f * float(Chance().Index(4));
}
}  // namespace

void Town::Build(const Vec2& size) {
    LayEarth(size + Vec2(2 * Outskirts));
    for (float x = (TileSide - size.x) / 2; x < size.x / 2; x += TileSide) {
        for (float z = (TileSide - size.y) / 2; z < size.y / 2; z += TileSide) LayTile({x, TileSunk, z});
    }
    Litter(size);
    Surround(size);
}

void Town::LayEarth(const Vec2& size) {
    for (float x = (EarthSide - size.x) / 2; x < size.x / 2 + EarthSide / 2; x += EarthSide) {
        for (float z = (EarthSide - size.y) / 2; z < size.y / 2 + EarthSide / 2; z += EarthSide) {
            Put("earth", {x, TileSunk, z}, QuarterTurns());
        }
    }
}

void Town::LayTile(const Vec3& place) {
    constexpr const char* Slabs[] = {"slab", "slab", "slab2", "slab3", "slab4", "slab5"};
    constexpr const char* Roads[] = {"road", "road", "road2"};
    constexpr float Uneven = 0.07f;  // how much tiles differ in brightness
    constexpr float Manholes = 0.06f;
    constexpr int Kerb = 2;  // tiles from the middle of a street
    int row = Kerb + 1;
    for (const float street : streets) {
        const int fromMiddle = int(std::round((place.z - street) / TileSide));
        if (std::abs(fromMiddle) <= Kerb) row = fromMiddle;
    }
    const bool isCrossing = std::ranges::any_of(crossings, [&](float x) { return std::abs(place.x - x) < TileSide; });
    const char* road = Chance().Chance(Manholes) ? "manhole" : OneOf(Roads);
    Figure& tile = row > Kerb              ? Put(OneOf(Slabs), place, QuarterTurns())
                   : std::abs(row) == Kerb ? Put("kerb", place, row > 0 ? 180.0f : 0.0f)
                   : isCrossing            ? Put("road_stripes", place)
                   : row == 0              ? Put("road_dash", place)
                                           : Put(road, place, QuarterTurns());
    tile.look.color = Color(Vec3(1 + Chance().Range(-Uneven, Uneven)), 1);
}

bool Town::IsOnStreet(float z) const {
    constexpr float HalfWidth = 3.2f;
    return std::ranges::any_of(streets, [&](float street) { return std::abs(z - street) < HalfWidth; });
}

void Town::Litter(const Vec2& size) {
    constexpr float GapWidth = 0.12f;
    for (const LitterKind& kind : ReadRows<LitterKind>("litter.csv")) {
        const int count = int(size.x * size.y / kind.squareMetres);
        for (int i = 0; i < count; i++) {
            Vec3 place(Chance().Range(-size.x / 2, size.x / 2), 0, Chance().Range(-size.y / 2, size.y / 2));
            if (kind.place == LitterPlace::Gap) {
                if (IsOnStreet(place.z)) continue;
                float& across = Chance().Chance(0.5f) ? place.x : place.z;
                across = std::round(across / TileSide) * TileSide + Chance().Range(-GapWidth, GapWidth);
            }
            const float scale = Chance().Range(kind.smallest, kind.largest);
            Put(kind.model, place, Chance().Range(0, 360), scale);
        }
    }
}

/// Fences on all sides, houses behind three of them: those before the camera would hide the hero.
void Town::Surround(const Vec2& size) {
    constexpr float Inside = 1.5f;  // just behind the line that nobody crosses
    const Vec2 half = size / 2.0f - Vec2(Inside);
    Line({0, 0, half.y}, size.x, 0);
    Line({half.x, 0, 0}, size.y, 90);
    Line({-half.x, 0, 0}, size.y, -90);
    Line({0, 0, -half.y}, size.x, 180);
}

/// One side of the town, seen from its middle.
void Town::Line(const Vec3& middle, float length, float turn) {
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
