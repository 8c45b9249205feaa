#include "engine/picture/Portrait.h"

#include <cmath>
#include <map>
#include <utility>

#include "engine/assets/ModelLibrary.h"

namespace {
constexpr int Side = 256, HeadSide = 384;  // pixels
constexpr std::string_view Head = "head";

/// Flat things are shown from above, long ones from the side, aiming up; all others look at the viewer.
Quat PoseOf(const Model& model) {
    const Vec3& half = model.bounds.extents;
    const bool isLong = half.z > 1.3f * std::max(half.x, half.y);
    const bool isFlat = half.y < (isLong ? 0.4f : 0.6f) * std::min(half.x, half.z);
    if (isFlat) return AngleAxis(-25, Forward) * Euler(-60, 0, 0);
    if (isLong) return AngleAxis(30, Forward) * Euler(0, 65, 0);
    const bool isFigure = !model.clips.empty();  // most of them hang their heads
    return Euler(isFigure ? 0 : 20, 155, 0);
}

/// The box around a model's corners as the camera sees them: around all, or those of one bone.
Bounds Outlines(const Model& model, const Quat& turn, int bone) {
    Bounds box;
    bool isFirst = true;
    for (const ModelVertex& vertex : model.levels.front().vertices) {
        if (bone >= 0 && vertex.bones[0] != bone) continue;
        const Vec3 place = turn * vertex.position;
        if (std::exchange(isFirst, false)) box.center = place;
        box.Include(place);
    }
    return box;
}

TexturePointer Find(std::string_view name, bool showsHead) {
    static std::map<std::string, TexturePointer, std::less<>> portraits[2];
    auto& known = portraits[showsHead];
    const auto found = known.find(name);
    if (found != known.end()) return found->second;
    const std::string model(name);
    Texture texture;
    texture.width = texture.height = showsHead ? HeadSide : Side;
    texture.portrait = ModelLibrary::Shared().Find(model);
    texture.showsHead = showsHead;
    return known[model] = std::make_shared<const Texture>(std::move(texture));
}
}  // namespace

TexturePointer Portrait::Of(std::string_view model) {
    return Find(model, false);
}
TexturePointer Portrait::HeadOf(std::string_view model) {
    return Find(model, true);
}

Portrait::Sitting Portrait::SittingOf(const Model& model, bool showsHead) {
    Sitting sitting;
    sitting.turn = PoseOf(model);
    const int head = showsHead ? model.FindBone(Head) : -1;
    const Bounds box = Outlines(model, sitting.turn, head);
    sitting.size = 2 * std::max(box.extents.x, box.extents.y) / (1 - 3 * Outline);
    sitting.distance = sitting.size / 2 / std::tan(Radians(Lens / 2)) + box.extents.z / 3;
    sitting.middle = box.center;
    constexpr float Neck = 0.06f;  // in shares of the picture, below the chin
    if (head >= 0) sitting.middle.y = box.Min().y + sitting.size * (0.5f - Neck);
    return sitting;
}

Frame Portrait::Studio(const TexturePointer& portrait) {
    const Model& model = *portrait->portrait;
    const Sitting sitting = SittingOf(model, portrait->showsHead);

    Frame frame;
    Figure figure;
    figure.model = &model;
    figure.matrix = ::Pose(-sitting.middle, sitting.turn);
    figure.level = 0;
    figure.outline = OutlineMode::All;
    figure.outlineColor = Color(0.1f, 0.05f, 0.13f, 1);
    figure.outlineWidth = sitting.size * Outline;
    frame.figures.push_back(figure);

    CameraView camera;
    camera.position = {0, 0, -sitting.distance};
    camera.rotation = NoTurn;
    camera.fieldOfView = Lens;
    camera.nearDistance = sitting.distance / 4;
    camera.farDistance = sitting.distance * 4;
    camera.target = portrait;
    camera.background = Color(0);
    camera.inStudio = true;
    camera.shadows = false;
    frame.cameras.push_back(std::move(camera));
    return frame;
}
