#include "engine/picture/Portrait.h"

#include <cmath>
#include <map>

#include "engine/assets/ModelLibrary.h"

namespace {
constexpr int Side = 256;          // pixels
constexpr float Lens = 20;         // degrees
constexpr float Outline = 0.045f;  // in shares of the picture, as the margin around it

/// Flat things are shown from above, long ones from the side, aiming up; all others look at the viewer.
Quat Pose(const Model& model) {
    const Vec3& half = model.bounds.extents;
    const bool isLong = half.z > 1.3f * std::max(half.x, half.y);
    const bool isFlat = half.y < (isLong ? 0.4f : 0.6f) * std::min(half.x, half.z);
    if (isFlat) return AngleAxis(-25, Forward) * Euler(-60, 0, 0);
    if (isLong) return AngleAxis(30, Forward) * Euler(0, 65, 0);
    const bool isFigure = !model.clips.empty();  // most of them hang their heads
    return Euler(isFigure ? 0 : 20, 155, 0);
}

/// The box around all corners of the model as the camera sees them.
Bounds Outlines(const Model& model, const Quat& turn) {
    Bounds box{turn * model.bounds.center, Zero};
    for (const ModelVertex& vertex : model.levels.front().vertices) box.Include(turn * vertex.position);
    return box;
}
}  // namespace

TexturePointer Portrait::Of(const std::string& model) {
    static std::map<std::string, TexturePointer> portraits;
    TexturePointer& portrait = portraits[model];
    if (!portrait) {
        Texture texture{.width = Side, .height = Side};
        texture.portrait = ModelLibrary::Shared().Find(model);
        portrait = std::make_shared<const Texture>(std::move(texture));
    }
    return portrait;
}

Frame Portrait::Studio(const TexturePointer& portrait) {
    const Model& model = *portrait->portrait;
    const Quat turn = Pose(model);
    const Bounds box = Outlines(model, turn);
    const float size = 2 * std::max(box.extents.x, box.extents.y) / (1 - 3 * Outline);

    Frame frame;
    Figure figure;
    figure.model = &model;
    figure.matrix = ::Pose(-box.center, turn);
    figure.level = 0;
    figure.outline = OutlineMode::All;
    figure.outlineColor = Color(0.1f, 0.05f, 0.13f, 1);
    figure.outlineWidth = size * Outline;
    frame.figures.push_back(figure);

    CameraView camera;
    const float distance = size / 2 / std::tan(Radians(Lens / 2)) + box.extents.z / 3;
    camera.position = {0, 0, -distance};
    camera.rotation = NoTurn;
    camera.fieldOfView = Lens;
    camera.nearDistance = distance / 4;
    camera.farDistance = distance * 4;
    camera.target = portrait;
    camera.background = Color(0);
    camera.inStudio = true;
    camera.shadows = false;
    frame.cameras.push_back(std::move(camera));
    return frame;
}
