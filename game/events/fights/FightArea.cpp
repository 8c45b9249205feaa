#include "game/events/fights/FightArea.h"

#include <cmath>

#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/CorruptionController.h"
#include "game/core/EventManager.h"

FightArea& FightArea::Create(const Vec3& place, const Color& color) {
    Object& object = Object::Create("FightArea");
    auto& area = object.Add<FightArea>(color);
    object.transform.SetPosition(place);
    object.SetActive(true);
    return area;
}

void FightArea::OnCreate() {
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {&object, &Object::Destroy});
}

void FightArea::Grow(const Vec2& radii, float seconds) {
    constexpr float Opens = 2;
    Tween::Sequence()
        .Append(Tween::To(*this, radius, radii.x, Opens))
        .Append(Tween::To(*this, radius, radii.y, seconds - Opens).SetEase(Ease::Linear));
}

void FightArea::Flare(const Vec3& touched) {
    flaresAt = touched;
    flare = 1;
}

void FightArea::Close() {
    constexpr float Shrinks = 2;
    Tween::KillAll(*this);
    if (auto* poison = Get<CorruptionController>()) poison->SetEnabled(false);
    Tween::To(*this, radius, 0, Shrinks).OnComplete([this] { object.Destroy(); });
}

void FightArea::OnUpdate() {
    constexpr float Fades = 0.5f;
    flare = std::max(flare - Time::Delta() / Fades, 0.0f);
}

/// Posts of light stand so close that they melt into one sheet, and a ring on the ground says where it ends.
void FightArea::Show(Frame& frame) const {
    constexpr float Height = 1.6f, Between = 1.1f, Sway = 0.25f, FlareReach = 4, FlareHeight = 2.5f, Narrowest = 0.4f;
    constexpr int Fewest = 8;
    const Vec3 middle = transform.Position();
    const auto layer = uint8_t(object.Layer());
    const int posts = std::max(int(2 * Pi * radius / Between), Fewest);
    const float length = 2 * Pi * radius / float(posts);
    for (int i = 0; i < posts; i++) {
        const float angle = 2 * Pi * float(i) / float(posts);
        const Vec3 foot = middle + Vec3(std::cos(angle), 0, std::sin(angle)) * radius;
        // They face the camera: where the fence leads away from it, they would stand across.
        const float width = length * (Narrowest + 2 * std::abs(std::sin(angle)));
        const float near = flare * Clamp01(1 - Distance(foot, flaresAt) / FlareReach);
        const float sway = 1 + Sway * std::sin(float(Time::Now()) * 3 + float(i) * 1.7f);
        const Vec3 light = glm::mix(Vec3(color), Vec3(1), near);
        frame.ribbons.push_back({.first = int(frame.ribbonPoints.size()), .count = 2, .layer = layer, .shine = 1});
        frame.ribbonPoints.push_back({foot, width, Color(light, 0.6f + 0.4f * near)});
        frame.ribbonPoints.push_back({foot + Up * (Height * sway + FlareHeight * near), width, Color(light, 0)});
    }
    GroundMark edge{.shape = GroundMark::Shape::Ring, .layer = layer, .position = middle, .size = Vec2(radius)};
    edge.color = Color(glm::mix(Vec3(color), Vec3(1), 0.5f), 1);
    frame.marks.push_back(edge);
}
