#include "engine/debug/DebugView.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr Color Background{0.10f, 0.085f, 0.15f, 1};
constexpr float LinesPerHeight = 600;  // a line is this small a part of the picture's height, but a pixel at least

/// A picture to be drawn into, with the camera that looks at it.
class Canvas {
public:
    Canvas(const CameraView& camera, Renderer::Image& image)
        : camera(camera), image(image), toCamera(Inverse(camera.rotation)) {
        const float height = float(image.height);
        focus = height * 0.5f / std::tan(Radians(camera.fieldOfView) * 0.5f);
        middle = Vec2(float(image.width), height) * 0.5f;
        halfWidth = std::max(1.0f, height / LinesPerHeight) * 0.5f;
    }

    void Draw(const DebugLine& line) {
        Vec3 from = toCamera * (line.from - camera.position), to = toCamera * (line.to - camera.position);
        if (from.z > to.z) std::swap(from, to);
        if (to.z <= camera.nearDistance) return;
        if (from.z < camera.nearDistance) from = Lerp(to, from, (to.z - camera.nearDistance) / (to.z - from.z));
        Vec2 a = Project(from), b = Project(to);
        if (ClipToImage(a, b)) Stroke(a, b, line.color);
    }

private:
    const CameraView& camera;
    Renderer::Image& image;
    Quat toCamera;
    float focus;  // pixels
    Vec2 middle;
    float halfWidth;

    Vec2 Project(const Vec3& seen) const { return middle + Vec2(seen.x, -seen.y) * (focus / seen.z); }

    /// Cuts off what lies outside of the picture; false if nothing is left.
    bool ClipToImage(Vec2& a, Vec2& b) const {
        const Vec2 way = b - a, size(float(image.width), float(image.height));
        float first = 0, last = 1;
        for (int axis = 0; axis < 2; axis++) {
            if (way[axis] == 0 && (a[axis] < 0 || a[axis] >= size[axis])) return false;
            if (way[axis] == 0) continue;
            const float low = -a[axis] / way[axis], high = (size[axis] - 1 - a[axis]) / way[axis];
            first = std::max(first, std::min(low, high));
            last = std::min(last, std::max(low, high));
        }
        if (first > last) return false;
        b = a + way * last;
        a += way * first;
        return true;
    }

    /// Goes pixel by pixel along the line's longer side and covers those across it as far as it lies over them.
    void Stroke(const Vec2& a, const Vec2& b, const Color& color) {
        const Vec2 way = b - a;
        const int along = std::abs(way.x) >= std::abs(way.y) ? 0 : 1, across = 1 - along;
        const int first = int(std::min(a[along], b[along])), last = int(std::max(a[along], b[along]));
        const float slope = way[along] != 0 ? way[across] / way[along] : 0;
        for (int i = first; i <= last; i++) {
            const float center = a[across] + (float(i) - a[along]) * slope;
            for (int j = int(center - halfWidth); float(j) < center + halfWidth + 0.5f; j++) {
                const float cover = Clamp01(halfWidth + 0.5f - std::abs(float(j) - center));
                along == 0 ? Blend(i, j, color, cover) : Blend(j, i, color, cover);
            }
        }
    }

    void Blend(int x, int y, const Color& color, float cover) {
        if (x < 0 || y < 0 || x >= image.width || y >= image.height) return;
        uint8_t* pixel = &image.pixels[(size_t(y) * size_t(image.width) + size_t(x)) * 4];
        for (int i = 0; i < 3; i++) {
            pixel[i] = uint8_t(std::lround(Lerp(float(pixel[i]), Clamp01(color[i]) * 255, cover * color.a)));
        }
    }
};

void Fill(Renderer::Image& image, int width, int height) {
    image.width = width;
    image.height = height;
    image.pixels.resize(size_t(width) * size_t(height) * 4);
    for (size_t i = 0; i < image.pixels.size(); i++) image.pixels[i] = uint8_t(std::lround(Background[i % 4] * 255));
}
}  // namespace

void DebugView::Draw(const Frame& frame, Renderer::Image& image) {
    Fill(image, frame.width, frame.height);
    Canvas canvas(frame.cameras.front(), image);
    for (const DebugLine& line : frame.debugLines) canvas.Draw(line);
}

std::vector<DebugLine> DebugView::Grid(const CameraView& camera) {
    constexpr Color Faint{0.5f, 0.45f, 0.7f, 0.4f};
    constexpr int Reach = 40;
    const Vec3 forward = camera.rotation * Forward;
    const Vec3 center = forward.y < 0 ? camera.position - forward * (camera.position.y / forward.y) : camera.position;
    const float x = std::round(center.x), z = std::round(center.z);
    std::vector<DebugLine> lines;
    for (int i = -Reach; i <= Reach; i++) {
        const float offset = float(i);
        lines.push_back({{x + offset, 0, z - Reach}, {x + offset, 0, z + Reach}, Faint});
        lines.push_back({{x - Reach, 0, z + offset}, {x + Reach, 0, z + offset}, Faint});
    }
    return lines;
}
