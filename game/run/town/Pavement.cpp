#include "game/run/town/Pavement.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/assets/ModelLibrary.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/files/Read.h"

namespace {
/// A line of data/ground.csv. Models that are named more often come more often.
struct GroundKind {
    std::string ground;
    std::vector<std::string> models;

    RECORD(ground, models)
};

constexpr float StoneSide = 2, EarthSide = 5.4f;
constexpr float Sunk = -0.04f;  // so that slabs lie level with the ground
constexpr int Kerb = 2;         // stones from the middle of a street
constexpr int FarOff = 100;

/// How many stones a place lies beyond the middle of the nearest street.
int StonesFrom(float place, const std::vector<float>& streets) {
    int nearest = FarOff;
    for (const float street : streets) {
        const int stones = int(std::round((place - street) / StoneSide));
        if (std::abs(stones) < std::abs(nearest)) nearest = stones;
    }
    return nearest;
}

Rect Overlap(const Rect& one, const Rect& other) {
    const Vec2 corner = glm::max(one.corner, other.corner);
    return {corner, glm::max(glm::min(one.End(), other.End()) - corner, Vec2(0))};
}

Figure& Put(std::vector<Figure>& figures, const Model* model, const Vec3& place, float yaw, float scale = 1) {
    Figure& figure = figures.emplace_back();
    figure.model = model;
    figure.matrix = Pose(place, Euler(0, yaw, 0), Vec3(scale));
    figure.ground = true;
    return figure;
}

const Model* OneOf(const std::vector<const Model*>& models, Random& chance) {
    return models[size_t(chance.Index(int(models.size())))];
}

float QuarterTurn(Random& chance) {
    return 90.0f * float(chance.Index(4));
}
}  // namespace

Pavement::Pavement(StreetMap map) : map(std::move(map)) {
    const auto find = [](const std::string& model) { return ModelLibrary::Shared().Find(model); };
    for (const GroundKind& kind : ReadRows<GroundKind>("ground.csv")) {
        std::ranges::transform(kind.models, std::back_inserter(grounds[kind.ground]), find);
    }
    for (const LitterKind& kind : ReadRows<LitterKind>("litter.csv")) litter.push_back({kind, find(kind.model)});
}

const Pavement::Models& Pavement::Ground(const std::string& name) const {
    const auto found = grounds.find(name);
    if (found != grounds.end()) return found->second;
    Log::Error("data/ground.csv has no ground ", name);
    return grounds.begin()->second;
}

void Pavement::Cover(const Rect& area, const std::string& ground, const Color& tint) {
    covers.push_back({area, Ground(ground), Vec3(tint)});
}

void Pavement::Lay(const Rect& part, Random& chance, std::vector<Figure>& figures) const {
    const Rect paved = Overlap(part, {-map.size / 2.0f, map.size});
    LayEarth(part, chance, figures);
    LayStones(paved, chance, figures);
    for (const auto& [kind, model] : litter) Scatter(kind, model, paved, chance, figures);
}

void Pavement::LayEarth(const Rect& part, Random& chance, std::vector<Figure>& figures) const {
    const glm::ivec2 count(glm::ceil(part.size / EarthSide));
    const Vec2 side = part.size / Vec2(count);
    for (int x = 0; x < count.x; x++) {
        for (int z = 0; z < count.y; z++) {
            const Vec2 middle = part.corner + side * (Vec2(x, z) + 0.5f);
            Put(figures, Ground("earth")[0], {middle.x, Sunk, middle.y}, QuarterTurn(chance));
        }
    }
}

void Pavement::LayStones(const Rect& part, Random& chance, std::vector<Figure>& figures) const {
    constexpr float Uneven = 0.07f;  // how much stones differ in brightness
    const Vec2 first = (StoneSide - map.size) / 2.0f;
    const Vec2 start = first + glm::ceil((part.corner - first) / StoneSide) * StoneSide;
    for (float x = start.x; x < part.End().x; x += StoneSide) {
        for (float z = start.y; z < part.End().y; z += StoneSide) {
            const Stone stone = StoneAt({x, z});
            const float turn = stone.turn == AnyTurn ? QuarterTurn(chance) : stone.turn;
            Figure& figure = Put(figures, OneOf(stone.models, chance), {x, Sunk, z}, turn);
            figure.look.color = Color(stone.tint * (1 + chance.Range(-Uneven, Uneven)), 1);
        }
    }
}

Pavement::Stone Pavement::StoneAt(const Vec2& place) const {
    const int fromStreet = StonesFrom(place.y, map.streets), fromAvenue = StonesFrom(place.x, map.avenues);
    const bool isOnStreet = std::abs(fromStreet) < Kerb, isOnAvenue = std::abs(fromAvenue) < Kerb;
    if (isOnStreet && isOnAvenue) return {Ground("road")};
    if (isOnStreet) return StreetAt(place, fromStreet, fromAvenue, 0);
    if (isOnAvenue) return StreetAt(place, fromAvenue, fromStreet, 90);

    const bool isBesideStreet = std::abs(fromStreet) == Kerb, isBesideAvenue = std::abs(fromAvenue) == Kerb;
    if (isBesideStreet && isBesideAvenue) {
        return {Ground("corner"), fromStreet > 0 ? (fromAvenue > 0 ? 180.0f : 90.0f) : fromAvenue > 0 ? 270.0f : 0.0f};
    }
    if (isBesideStreet) return {Ground("kerb"), fromStreet > 0 ? 180.0f : 0.0f};
    if (isBesideAvenue) return {Ground("kerb"), fromAvenue > 0 ? 270.0f : 90.0f};
    for (const Covered& cover : covers) {
        if (cover.area.Contains(place)) return {cover.models, AnyTurn, cover.tint};
    }
    return {Ground("slab")};
}

/// A stone on a street, so many beside its middle and so many before the next crossing.
Pavement::Stone Pavement::StreetAt(const Vec2& place, int across, int ahead, float turn) const {
    const bool isCrossing =
        std::ranges::any_of(map.crossings, [&](float x) { return std::abs(place.x - x) < StoneSide; });
    if (isCrossing || std::abs(ahead) == Kerb + 1) return {Ground("stripes"), turn};
    if (std::abs(ahead) <= Kerb) return {Ground("road")};
    return across == 0 ? Stone{Ground("dash"), turn} : Stone{Ground("lane")};
}

bool Pavement::IsOnStreet(const Vec2& place) const {
    return std::abs(StonesFrom(place.x, map.avenues)) < Kerb || std::abs(StonesFrom(place.y, map.streets)) < Kerb;
}

void Pavement::Scatter(const LitterKind& kind, const Model* model, const Rect& part, Random& chance,
                       std::vector<Figure>& figures) const {
    constexpr float GapWidth = 0.12f;
    const int count = int(part.size.x * part.size.y / kind.squareMetres + chance.Range(0, 0.999f));
    for (int i = 0; i < count; i++) {
        Vec2 place = part.corner + part.size * Vec2(chance.Value(), chance.Value());
        if (kind.place == LitterPlace::Gap) {
            if (IsOnStreet(place)) continue;
            const int axis = chance.Index(2);
            const float gap =
                std::round((place[axis] + map.size[axis] / 2) / StoneSide) * StoneSide - map.size[axis] / 2;
            place[axis] = gap + chance.Range(-GapWidth, GapWidth);
        }
        Put(figures, model, {place.x, 0, place.y}, chance.Range(0, 360), chance.Range(kind.smallest, kind.largest));
    }
}
