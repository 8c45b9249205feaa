#include "engine/picture/Frame.h"

#include <algorithm>
#include <cmath>

namespace {
template <class List>
auto& Named(List& list, std::string_view name) {
    auto found = std::find_if(list.begin(), list.end(), [&](const auto& entry) { return entry.name == name; });
    if (found != list.end()) return *found;
    list.emplace_back().name = name;
    return list.back();
}
}  // namespace

void Material::Set(std::string_view name, const Vec4& number) {
    Named(values, name).numbers.assign(1, number);
}

void Material::Set(std::string_view name, std::vector<Vec4> numbers) {
    Named(values, name).numbers = std::move(numbers);
}

void Material::Set(std::string_view name, TexturePointer texture) {
    Named(pictures, name).texture = std::move(texture);
}

Mat4 CameraView::View() const {
    return Inverse(Pose(position, rotation));
}

Mat4 CameraView::Projection(float aspect) const {
    const float range = farDistance - nearDistance;
    Mat4 m(0);
    if (orthographicHeight > 0) {
        m[0][0] = 2 / (orthographicHeight * aspect);
        m[1][1] = 2 / orthographicHeight;
        m[2][2] = 2 / range;
        m[3][2] = -(farDistance + nearDistance) / range;
        m[3][3] = 1;
        return m;
    }
    const float scale = 1 / std::tan(Radians(fieldOfView) / 2);
    m[0][0] = scale / aspect;
    m[1][1] = scale;
    m[2][2] = (farDistance + nearDistance) / range;
    m[2][3] = 1;
    m[3][2] = -2 * farDistance * nearDistance / range;
    return m;
}

int Frame::Use(const TexturePointer& texture) {
    if (!texture) return -1;
    auto found = std::find(textures.begin(), textures.end(), texture);
    if (found == textures.end()) found = textures.insert(found, texture);
    return int(found - textures.begin());
}

void Frame::Clear() {
    blits.clear();
    cameras.clear();
    lights.clear();
    figures.clear();
    scenery.clear();
    bones.clear();
    surfaces.clear();
    marks.clear();
    particles.clear();
    ribbonPoints.clear();
    ribbons.clear();
    letters.clear();
    texts.clear();
    quads.clear();
    cutouts.clear();
    panels.clear();
    debugLines.clear();
    materials.clear();
    textures.clear();
}
