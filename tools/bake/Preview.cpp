#include "tools/bake/Preview.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <glm/common.hpp>
#include <glm/exponential.hpp>
#include <glm/geometric.hpp>
#include <stdexcept>

#include "engine/assets/ModelFile.h"
#include "engine/core/Text.h"

namespace {
constexpr int Finer = 3;  // samples along each side of a pixel
constexpr float GamePitch = 57;

/// A corner as it lies on the picture: pixels to the right and up, metres into it.
struct Corner {
    Vec3 place;
    Vec3 normal;
    const ModelVertex* clay;
};

/// A picture in linear light with a depth for each sample.
class Canvas {
public:
    Canvas(int width, int height)
        : width(width * Finer),
          height(height * Finer),
          colours(this->width * this->height, Vec3(.13f, .10f, .20f)),
          depths(colours.size(), 1e9f) {}

    /// Draws a triangle whose corners run clockwise on the picture; others are turned away.
    void Fill(const Corner& a, const Corner& b, const Corner& c, bool outline) {
        const auto area = [](const Vec3& p, const Vec3& q, float x, float y) {
            return (q.y - p.y) * (x - p.x) - (q.x - p.x) * (y - p.y);
        };
        const float whole = area(a.place, b.place, c.place.x, c.place.y);
        if (whole <= 0) return;
        const Vec3 low = glm::min(glm::min(a.place, b.place), c.place),
                   high = glm::max(glm::max(a.place, b.place), c.place);
        for (int y = std::max(int(low.y), 0); y <= std::min(int(high.y), height - 1); y++) {
            for (int x = std::max(int(low.x), 0); x <= std::min(int(high.x), width - 1); x++) {
                const float px = float(x) + 0.5f, py = float(y) + 0.5f;
                const Vec3 shares = Vec3(area(b.place, c.place, px, py), area(c.place, a.place, px, py),
                                         area(a.place, b.place, px, py)) /
                                    whole;
                if (shares.x < 0 || shares.y < 0 || shares.z < 0) continue;
                const float depth = a.place.z * shares.x + b.place.z * shares.y + c.place.z * shares.z;
                const size_t sample = size_t(height - 1 - y) * width + x;
                if (depth >= depths[sample]) continue;
                depths[sample] = depth;
                colours[sample] = outline ? a.clay->colour * 0.1f : Light(a, b, c, shares);
            }
        }
    }

    void Save(const std::string& file) const {
        const int wide = width / Finer, tall = height / Finer;
        std::vector<uint8_t> bytes;
        for (int y = 0; y < tall; y++) {
            for (int x = 0; x < wide; x++) {
                Vec3 sum(0);
                for (int i = 0; i < Finer * Finer; i++) {
                    sum += colours[size_t(y * Finer + i / Finer) * width + x * Finer + i % Finer];
                }
                const Vec3 seen = glm::pow(Rolled(sum / float(Finer * Finer)), Vec3(1 / 2.2f));
                for (int i = 0; i < 3; i++) bytes.push_back(uint8_t(Clamp01(seen[i]) * 255 + 0.5f));
            }
        }
        png_image image{.version = PNG_IMAGE_VERSION};
        image.width = uint32_t(wide);
        image.height = uint32_t(tall);
        image.format = PNG_FORMAT_RGB;
        if (!png_image_write_to_file(&image, file.c_str(), 0, bytes.data(), 0, nullptr)) {
            throw std::runtime_error(Text("can't write ", file));
        }
    }

private:
    int width, height;
    std::vector<Vec3> colours;
    std::vector<float> depths;

    /// Each channel rolls off for itself, so that bright orange turns yellow and not grey.
    static Vec3 Rolled(Vec3 light) {
        for (int i = 0; i < 3; i++) {
            if (light[i] > 0.7f) light[i] = 1 - 0.09f / (light[i] - 0.4f);
        }
        return light;
    }

    static Vec3 Light(const Corner& a, const Corner& b, const Corner& c, const Vec3& shares) {
        static const Vec3 toSun = Normalize(Vec3(-.62f, .90f, -.25f));
        const auto blend = [&](auto get) { return get(a) * shares.x + get(b) * shares.y + get(c) * shares.z; };
        const Vec3 normal = Normalize(blend([](const Corner& corner) { return corner.normal; }));
        const Vec3 clay = blend([](const Corner& corner) { return corner.clay->colour; });
        const float shade = blend([](const Corner& corner) { return corner.clay->shade; });
        const float sun = glm::smoothstep(-.22f, .85f, Dot(normal, toSun));
        const Vec3 sky = glm::mix(Vec3(.30f, .20f, .22f), Vec3(.36f, .38f, .66f), glm::smoothstep(-.9f, .9f, normal.y));
        const Vec3 fold = glm::mix(clay * shade, Vec3(1), shade);
        return clay * (sky * fold + Vec3(1.85f, 1.36f, .84f) * sun * (.3f + .7f * fold) + a.clay->glow);
    }
};

/// Where each bone takes the clay that is fixed to it.
std::vector<Mat4> BoneMoves(const Model& model, const Clip* clip, int frame) {
    std::vector<Mat4> rest, posed, moves;
    for (size_t i = 0; i < model.bones.size(); i++) {
        const ModelBone& bone = model.bones[i];
        const BonePose pose =
            clip ? clip->poses[frame * model.bones.size() + i] : BonePose{bone.position, bone.rotation};
        const Mat4 still = Pose(bone.position, bone.rotation), moved = Pose(pose.position, pose.rotation, pose.scale);
        rest.push_back(bone.parent < 0 ? still : rest[bone.parent] * still);
        posed.push_back(bone.parent < 0 ? moved : posed[bone.parent] * moved);
        moves.push_back(posed[i] * Inverse(rest[i]));
    }
    return moves;
}

/// Where and how large a figure is drawn, and from where it is seen.
struct View {
    Vec2 middle;  // of the resting figure, pixels from the bottom left
    float scale;  // pixels a metre
    float yaw;    // 0 shows the back
    float pitch;  // of the camera, downwards
};

void Draw(Canvas& canvas, const Model& model, size_t level, const std::vector<Mat4>& bones, const View& view) {
    constexpr float OutlineWidth = 0.012f;
    const ModelLevel& mesh = model.levels[std::min(level, model.levels.size() - 1)];
    const Quat turn = AngleAxis(-view.pitch, Right) * AngleAxis(view.yaw, Up);
    const Quat upright = AngleAxis(view.yaw, Up);
    const Vec2 origin = view.middle - Vec2(turn * model.bounds.center) * view.scale;
    std::vector<Corner> corners, outline;
    for (const ModelVertex& vertex : mesh.vertices) {
        Mat4 move(bones.empty() ? 1.0f : 0.0f);
        for (int i = 0; i < 4 && !bones.empty(); i++) move += bones[vertex.bones[i]] * (float(vertex.weights[i]) / 255);
        const Vec3 place = TransformPoint(move, vertex.position);
        const Vec3 normal = Normalize(TransformDirection(move, vertex.normal));
        const auto onPicture = [&](const Vec3& p) {
            const Vec3 seen = turn * p;
            return Vec3((origin + Vec2(seen) * view.scale) * float(Finer), seen.z);
        };
        corners.push_back({onPicture(place), upright * normal, &vertex});
        outline.push_back({onPicture(place + normal * OutlineWidth), normal, &vertex});
    }
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const uint32_t a = mesh.indices[i], b = mesh.indices[i + 1], c = mesh.indices[i + 2];
        canvas.Fill(corners[a], corners[b], corners[c], false);
        canvas.Fill(outline[a], outline[c], outline[b], true);
    }
}

/// Above: all levels from near. Below: the finest and the coarsest that is drawn, from the game's camera, all round,
/// and at the size they have in the fight.
void DrawLevels(const Model& model, const std::string& picture) {
    constexpr int Cell = 360, Columns = 4;
    constexpr float FightScale = 56;
    const float scale = Cell * 0.43f / std::max(Length(model.bounds.extents), 0.05f);
    const std::vector<Mat4> still = BoneMoves(model, nullptr, 0);
    Canvas canvas(Cell * Columns, Cell * 3);
    for (int i = 0; i < Columns; i++) {
        const Vec2 middle = Vec2(float(i) + 0.5f, 0.5f) * float(Cell), corner(Cell * i + 40, 50);
        const float yaw = 170 + float(i) * 90;
        Draw(canvas, model, size_t(i), still, {middle + Vec2(0, 2 * Cell), scale, 155, 12});
        for (const int row : {0, 1}) {
            const Vec2 up(0, row * Cell);
            const size_t level = row == 0 ? 2 : 0;
            Draw(canvas, model, level, still, {middle + up, scale, yaw, GamePitch});
            Draw(canvas, model, level, still, {corner + up, FightScale, yaw, GamePitch});
        }
    }
    canvas.Save(picture);
}

/// Twelve frames from the side, and the same from the game's camera.
void DrawStrip(const Model& model, const Clip& clip, const std::string& picture) {
    constexpr int Columns = 12, Width = 160, Height = 260;
    const float scale = 88 / std::max({model.bounds.extents.y, model.bounds.extents.z, 0.05f});
    Canvas canvas(Columns * Width, 3 * Height);
    for (int i = 0; i < Columns; i++) {
        const int frame = i * (clip.frames - 1) / (clip.loops ? Columns : Columns - 1);
        const std::vector<Mat4> bones = BoneMoves(model, &clip, frame);
        const float x = Width * (float(i) + 0.5f);
        Draw(canvas, model, 1, bones, {{x, 2.5f * Height}, scale, 90, 5});
        Draw(canvas, model, 1, bones, {{x, 1.5f * Height}, scale, 160, GamePitch});
        Draw(canvas, model, 2, bones, {{x, 0.5f * Height}, scale, 20, GamePitch});
    }
    canvas.Save(picture);
}
}  // namespace

void DrawPreview(const std::string& modelFile, const std::string& clipName, const std::string& picture) {
    const Model model = LoadModelFile(modelFile);
    for (const ModelLevel& level : model.levels) std::printf("%zu triangles  ", level.indices.size() / 3);
    std::puts("");
    if (clipName.empty()) return DrawLevels(model, picture);
    const Clip* clip = model.FindClip(clipName);
    if (!clip) throw std::runtime_error(Text("no clip '", clipName, "'"));
    DrawStrip(model, *clip, picture);
}
