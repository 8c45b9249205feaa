#include "game/events/lava/LavaFloor.h"

#include <cmath>

#include "engine/assets/ModelLibrary.h"
#include "engine/time/Time.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/player/Hero.h"

namespace {
constexpr float Hanging = 0.75f;  // metres that the surface lies below its object
constexpr float TileSide = 4;

/// 0 to 1, always the same for a place.
float Whim(const Vec3& place, float kind) {
    const float far = std::sin(place.x * 12.9898f + place.z * 78.233f + kind * 37.719f) * 43758.547f;
    return far - std::floor(far);
}

/// Calls `visit(place)` for the middle of each cell that is near enough to another place.
template <class Visit>
void ForCellsAround(const Vec3& middle, float side, float reach, Visit&& visit) {
    const int cells = int(std::ceil(reach / side));
    const Vec3 home = glm::round(middle / side) * side;
    for (int x = -cells; x <= cells; x++) {
        for (int z = -cells; z <= cells; z++) {
            const Vec3 place = Flat(home + Vec3(x, 0, z) * side);
            if (Distance(place, Flat(middle)) <= reach) visit(place);
        }
    }
}
}  // namespace

LavaFloor::LavaFloor() : melt(ModelLibrary::Shared().Find("lava")), crust(ModelLibrary::Shared().Find("lava_crust")) {
    Object& embers = object.CreateChild("Embers");
    embers.Add<ParticleSystem>("lava");
    embers.transform.SetLocalPosition(Up * -Hanging);
    embers.SetActive(true);
}

float LavaFloor::Surface() const {
    return transform.Position().y - Hanging;
}

void LavaFloor::OnLateUpdate() {
    const Vec3 hero = Hero::Place();
    transform.SetPosition({hero.x, transform.Position().y, hero.z});
}

void LavaFloor::Show(Frame& frame) const {
    constexpr float Reach = 46, HeatSide = 7, HeatReach = 18;
    const float time = float(Time::Now());
    const Vec3 middle = transform.Position();
    ForCellsAround(middle, HeatSide, HeatReach, [&](const Vec3& place) { ShowHeat(frame, place, time); });
    if (Surface() < -1) return;
    ForCellsAround(middle, TileSide, Reach, [&](const Vec3& place) { ShowTile(frame, place, time); });
}

/// It wells up around him first.
void LavaFloor::ShowTile(Frame& frame, const Vec3& place, float time) const {
    constexpr float Slope = 0.03f, Drift = 0.16f, Sway = 3, Cold = 0.25f;
    const float lower = Slope * Distance(place, Flat(transform.Position())) * Clamp01(-transform.LocalPosition().y + 1);
    const Vec3 spot = place + Up * (Surface() - lower);
    const float phase = 2 * Pi * Whim(place, 0), turn = 90 * std::floor(4 * Whim(place, 1));
    const auto put = [&](const Model* model, const Vec3& at, float yaw) {
        Figure& figure = frame.figures.emplace_back();
        figure.model = model;
        figure.matrix = Pose(at, Euler(0, yaw, 0));
        figure.layer = uint8_t(object.Layer());
        figure.ground = true;
        figure.castsShadow = false;
        figure.look.color = Color(Vec3(Lerp(Cold, 1.0f, reveal)), 1);
    };
    put(melt, spot, turn);
    const Vec3 drift(std::sin(0.37f * time + phase), 0, std::cos(0.29f * time + 2 * phase));
    put(crust, spot + drift * Drift, turn + Sway * std::sin(0.23f * time + phase));
}

/// Before the lava comes, the street cracks; later, here and there, it is hotter than elsewhere.
void LavaFloor::ShowHeat(Frame& frame, const Vec3& place, float time) const {
    constexpr Color Cracks{1, 0.42f, 0.08f, 0.9f}, Hot{1, 0.5f, 0.08f, 0.3f};
    const bool isUp = Surface() > 0;
    const float pulse = 0.5f + 0.5f * std::sin(time * (0.7f + Whim(place, 2)) + 2 * Pi * Whim(place, 3));
    GroundMark& mark = frame.marks.emplace_back();
    mark.shape = isUp ? GroundMark::Shape::Glow : GroundMark::Shape::Crack;
    mark.position = place + 3.0f * Vec3(Whim(place, 4) - 0.5f, 0, Whim(place, 5) - 0.5f);
    mark.size = Vec2(2 + 1.6f * Whim(place, 6));
    mark.color = isUp ? Hot : Cracks;
    mark.color.a *= reveal * (isUp ? pulse : 1);
    mark.seed = Whim(place, 7);
    mark.layer = uint8_t(object.Layer());
}
