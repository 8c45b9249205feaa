#include "engine/picture/ReadyCrowd.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/exponential.hpp>
#include <glm/geometric.hpp>

namespace {
using namespace glm;

struct CloudPicture {
    const uint8_t* pixels;
    int side;  // a power of two
};

vec4 texture(const CloudPicture& picture, const vec2& at) {
    const vec2 texel = at * float(picture.side) - 0.5f, low = floor(texel), share = texel - low;
    const int x = int(low.x), y = int(low.y), wrap = picture.side - 1;
    auto point = [&](int i, int j) { return float(picture.pixels[(j & wrap) * picture.side + (i & wrap)]); };
    return vec4(
        mix(mix(point(x, y), point(x + 1, y), share.x), mix(point(x, y + 1), point(x + 1, y + 1), share.x), share.y) /
        255);
}

/// The shaders' own formulas.
struct Light : SceneValues {
    CloudPicture cloudMap;

    Light(const SceneValues& scene, CloudPicture clouds) : SceneValues(scene), cloudMap(clouds) {}

#include "engine/picture/shaders/noise.glsl"
// after noise
#include "engine/picture/shaders/clay.glsl"
// after clay
#include "engine/picture/shaders/clouds.glsl"
#include "engine/picture/shaders/fog.glsl"

    float CloudsOver(const Crowd::Instance& instance) {
        const MatrixRows& at = instance.matrix;
        return CloudLight(vec2(toSun * vec4(at.x.w, at.y.w, at.z.w, 1)));
    }

    vec3 On(const ModelVertex& vertex, const MatrixRows& skin, const Crowd::Instance& instance, float cloudLight) {
        const vec3 place = skin * vec4(vertex.position, 1), normal = normalize(skin * vec4(vertex.normal, 0));
        vec3 toEye = eye - place;
        const float away = length(toEye);
        toEye /= away;
        Clay clay{vertex.colour * vec3(instance.tint), vec3(0), vertex.shade, vertex.glow, vertex.gloss};
        clay = Flash(clay, normal, toEye, instance.flash, instance.glow);
        const vec4& magic = instance.enchanted;
        if (magic.x + magic.y + magic.z > 0) clay = Enchant(clay, normal, vertex.position, magic);
        if (magic.w * (snow + wet) > 0) clay = Weather(clay, place, normal);
        if (magic.w * corruptRadius > 0) clay = Corrupt(clay, place);
        // shadows fall on the ground only: on small figures nobody misses them
        const vec3 light = InShade(clay, place, normal, toEye, 1) + InSun(clay, normal, 0.9f * cloudLight);
        return mix(light, fog, FogAt(away));
    }
};

/// A matrix of three rows after another.
MatrixRows Joined(const MatrixRows& a, const MatrixRows& b) {
    MatrixRows joined;
    auto row = [&](const Vec4& r) { return b.x * r.x + b.y * r.y + b.z * r.z + Vec4(0, 0, 0, r.w); };
    joined.x = row(a.x);
    joined.y = row(a.y);
    joined.z = row(a.z);
    return joined;
}

MatrixRows Mixed(const MatrixRows& a, const MatrixRows& b, float share) {
    MatrixRows mixed;
    mixed.x = a.x + (b.x - a.x) * share;
    mixed.y = a.y + (b.y - a.y) * share;
    mixed.z = a.z + (b.z - a.z) * share;
    return mixed;
}

/// Whether the corners go round clockwise and enclose the middle of a pixel, as far as their box tells.
bool IsSeen(const Vec3& a, const Vec3& b, const Vec3& c, const Vec2& size) {
    if ((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y) >= 0) return false;
    for (int axis = 0; axis < 2; axis++) {
        const float low = std::min({a[axis], b[axis], c[axis]}), high = std::max({a[axis], b[axis], c[axis]});
        if (high < 0 || low > size[axis] || std::floor(low) == std::floor(high)) return false;
    }
    return true;
}

/// The shadow map runs from 0 to 1, the screen from -1 to 1.
Mat4 FromUnit() {
    Mat4 m(2);
    m[3] = Vec4(-1, -1, -1, 1);
    return m;
}

/// What all pieces share.
struct View {
    Light light;
    Mat4 toScreen;
    Vec2 size;  // of the picture in pixels
    bool lit;
};
}  // namespace

/// Some figures of the crowd, made ready by one thread.
class ReadyCrowd::Piece {
public:
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;

    void Begin() {
        vertices.clear();
        indices.clear();
    }

    void Add(const Crowd& crowd, const Crowd::Batch& batch, const Crowd::Instance& instance, View& view) {
        const DrawnModel::Level& drawn = batch.model->levels[size_t(batch.level)];
        if (!drawn.source) return;
        Pose(crowd.PoseOf(batch, int(instance.pose.x)), crowd.PoseOf(batch, int(instance.pose.y)), instance);
        Place(*drawn.source, view);
        Keep(*drawn.source, drawn.backwards, instance, view);
    }

private:
    std::vector<MatrixRows> bones, skins;
    std::vector<Vec4> places;   // in clip space
    std::vector<Vec3> pixels;   // on the screen, counted from the middle of the first one; z: before the eye
    std::vector<int> newIndex;  // of each vertex that is seen; else -1

    void Pose(std::span<const MatrixRows> now, std::span<const MatrixRows> next, const Crowd::Instance& instance) {
        bones.clear();
        for (size_t i = 0; i < now.size(); i++) {
            const bool blends = instance.pose.z > 0 && i < next.size();
            bones.push_back(Joined(instance.matrix, blends ? Mixed(now[i], next[i], instance.pose.z) : now[i]));
        }
        if (bones.empty()) bones.push_back(instance.matrix);
    }

    const MatrixRows& Bone(int number) const { return bones[std::min(size_t(number), bones.size() - 1)]; }

    /// Two bones are enough to bend a joint.
    void Place(const ModelLevel& level, const View& view) {
        skins.clear();
        places.clear();
        pixels.clear();
        newIndex.assign(level.vertices.size(), -1);
        for (const ModelVertex& vertex : level.vertices) {
            const float first = vertex.weights[0], second = vertex.weights[1];
            skins.push_back(second > 0 ? Mixed(Bone(vertex.bones[0]), Bone(vertex.bones[1]), second / (first + second))
                                       : Bone(vertex.bones[0]));
            const Vec4 place = view.toScreen * Vec4(skins.back() * Vec4(vertex.position, 1), 1);
            places.push_back(place);
            pixels.emplace_back((Vec2(place) / place.w * 0.5f + 0.5f) * view.size - 0.5f, place.w);
        }
    }

    void Keep(const ModelLevel& level, bool backwards, const Crowd::Instance& instance, View& view) {
        const float cloudLight = view.lit ? view.light.CloudsOver(instance) : 1;
        for (size_t i = 0; i + 2 < level.indices.size(); i += 3) {
            uint32_t corners[3] = {level.indices[i], level.indices[i + 1], level.indices[i + 2]};
            if (backwards) std::swap(corners[1], corners[2]);
            const Vec3 &a = pixels[corners[0]], &b = pixels[corners[1]], &c = pixels[corners[2]];
            const bool before = std::min({a.z, b.z, c.z}) > 0;  // the driver cuts what reaches behind the eye
            if (before && !IsSeen(a, b, c, view.size)) continue;
            for (const uint32_t corner : corners) {
                if (newIndex[corner] < 0) {
                    newIndex[corner] = int(vertices.size());
                    const Vec3 light =
                        view.lit ? view.light.On(level.vertices[corner], skins[corner], instance, cloudLight) : Vec3(0);
                    vertices.push_back({places[corner], light});
                }
                indices.push_back(uint32_t(newIndex[corner]));
            }
        }
    }
};

ReadyCrowd::ReadyCrowd() = default;

ReadyCrowd::~ReadyCrowd() {
    glDeleteVertexArrays(1, &vertexArray);
}

void ReadyCrowd::SetClouds(std::vector<uint8_t> pixels, int side) {
    clouds = std::move(pixels);
    cloudSide = side;
}

void ReadyCrowd::Prepare(const Crowd& crowd, Crowd::Part part, const SceneValues& scene) {
    jobs.clear();
    for (const Crowd::Batch& batch : crowd.Batches(part)) {
        for (int i = 0; i < batch.count; i++) jobs.push_back({&batch, batch.first + i});
    }
    // near ones first: what they hide costs no light then
    const auto distance = [&](const auto& job) {
        const MatrixRows& at = crowd.Instances()[size_t(job.second)].matrix;
        return LengthSquared(Vec3(at.x.w, at.y.w, at.z.w) - scene.eye);
    };
    std::ranges::stable_sort(jobs, {}, distance);
    constexpr size_t Together = 8;  // figures in one piece
    used = int((jobs.size() + Together - 1) / Together);
    while (int(pieces.size()) < used) pieces.push_back(std::make_unique<Piece>());

    const bool lit = part != Crowd::Part::Shadows;
    const View shared{.light = Light(scene, {clouds.data(), cloudSide}),
                      .toScreen = lit ? scene.viewProjection : FromUnit() * scene.toSun,
                      .size = lit ? Vec2(scene.screen) : Vec2(1 / scene.shadowTexel),
                      .lit = lit};
    workers.Run(used, [&](int number) {
        Piece& piece = *pieces[size_t(number)];
        piece.Begin();
        View view = shared;  // shaders know nothing of const
        const size_t first = size_t(number) * Together, end = std::min(jobs.size(), first + Together);
        for (size_t i = first; i < end; i++) {
            piece.Add(crowd, *jobs[i].first, crowd.Instances()[size_t(jobs[i].second)], view);
        }
    });
    Upload();
}

/// One list of all pieces, on the graphics side.
void ReadyCrowd::Upload() {
    size_t vertices = 0, indices = 0;
    for (int i = 0; i < used; i++) {
        Piece& piece = *pieces[size_t(i)];
        for (uint32_t& index : piece.indices) index += uint32_t(vertices);
        vertices += piece.vertices.size();
        indices += piece.indices.size();
    }
    triangles = int(indices / 3);
    if (!vertexArray) glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    vertexStream.Upload(nullptr, vertices * sizeof(Vertex));
    Attribute(0, 4, GL_FLOAT, false, sizeof(Vertex), 0);
    Attribute(1, 3, GL_FLOAT, false, sizeof(Vertex), sizeof(Vec4));
    indexStream.Upload(nullptr, indices * sizeof(uint32_t));
    vertices = indices = 0;
    for (int i = 0; i < used; i++) {
        const Piece& piece = *pieces[size_t(i)];
        vertices += vertexStream.Put(vertices, piece.vertices);
        indices += indexStream.Put(indices, piece.indices);
    }
}

void ReadyCrowd::Draw() {
    if (!triangles) return;
    glBindVertexArray(vertexArray);
    constexpr int WorthParting = 20'000;
    if (triangles < WorthParting) return ::Draw::Indexed(triangles);
    // such drivers fill the pixels of one part while they sort the triangles of the next: the last is the smallest
    const int ends[] = {triangles / 2, triangles * 5 / 6, triangles};
    for (int first = 0; const int end : ends) {
        ::Draw::Indexed(end - first, first * 3);
        glFlush();
        first = end;
    }
}
