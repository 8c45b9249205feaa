#include "engine/picture/Plates.h"

#include <cmath>
#include <utility>

namespace {
enum Kind { LetterKind, PlateKind, PictureKind };

uint32_t Packed(const Color& c) {
    uint32_t bytes = 0;
    for (int i = 3; i >= 0; i--) bytes = bytes << 8 | uint32_t(Clamp01(c[i]) * 255 + 0.5f);
    return bytes;
}

/// Turns a share of the letter size into what the atlas stores.
constexpr float DistancePerShare = GlyphAtlas::LetterSize / (2.0f * GlyphAtlas::Reach);

/// The outline's width, and how far it reaches down besides, so that letters stand up from the page.
Vec4 LetterBox(float edge) {
    return {0, 0, edge * DistancePerShare, edge * 0.7f * GlyphAtlas::LetterSize / GlyphAtlas::Side};
}

/// A corner of a quad while masks cut it.
struct Corner {
    Vec2 place;     // in the panel
    Vec2 fraction;  // across and up the quad
};

/// Cuts a convex outline at one side of a mask.
int Cut(const Corner* from, int count, Corner* to, int axis, float limit, float sign) {
    int kept = 0;
    for (int i = 0; i < count; i++) {
        const Corner &a = from[i], &b = from[(i + 1) % count];
        const float insideA = (a.place[axis] - limit) * sign, insideB = (b.place[axis] - limit) * sign;
        if (insideA >= 0) to[kept++] = a;
        if ((insideA >= 0) != (insideB >= 0)) {
            const float t = insideA / (insideA - insideB);
            to[kept++] = {a.place + (b.place - a.place) * t, a.fraction + (b.fraction - a.fraction) * t};
        }
    }
    return kept;
}
}  // namespace

void Plates::Begin(const Facing& newFacing) {
    facing = newFacing;
    vertices.clear();
    indices.clear();
    runs.clear();
}

/// Joins the last corners into triangles, in the run of what went before if that looks the same.
void Plates::Finish(int corners, int texture, int material) {
    if (corners < 3) return;
    const bool pictureFits = runs.empty() || texture < 0 || runs.back().texture < 0 || runs.back().texture == texture;
    if (runs.empty() || runs.back().material != material || !pictureFits)
        runs.push_back({texture, material, int(indices.size()), 0});
    if (texture >= 0) runs.back().texture = texture;
    const uint32_t first = uint32_t(vertices.size()) - uint32_t(corners);
    for (int i = 2; i < corners; i++)
        for (uint32_t corner : {0, i - 1, i}) indices.push_back(first + corner);
    runs.back().count = int(indices.size()) - runs.back().first;
}

void Plates::Add(const Frame& frame, const WorldText& text) {
    if (text.first < 0 || text.first + text.count > int(frame.letters.size())) return;
    const float cosine = std::cos(Radians(text.turn)) * text.size, sine = std::sin(Radians(text.turn)) * text.size;
    const Vec4 middle = facing.viewProjection * Vec4(text.position, 1);
    const Vec4 across = facing.viewProjection * Vec4(facing.right * cosine + facing.up * sine, 0);
    const Vec4 up = facing.viewProjection * Vec4(facing.up * cosine - facing.right * sine, 0);
    constexpr float Bold = 0.045f, Edge = 0.11f;  // in shares of the letter size
    const Vec4 box = LetterBox(Edge), style(LetterKind, Bold * DistancePerShare, 0, 360);
    const uint32_t edge = Packed(text.edge);
    constexpr float Top = 0.62f, Bottom = 0.08f;  // where the letters' two colours are pure
    auto shade = [&](float height) { return Packed(Lerp(text.bottom, text.top, (height - Bottom) / (Top - Bottom))); };
    for (int i = 0; i < text.count; i++) {
        const Letter& letter = frame.letters[size_t(text.first + i)];
        const GlyphAtlas::Glyph& glyph = letters.Get(letter.code);
        if (glyph.size.x <= 0) continue;
        const Vec2 low = letter.position + glyph.corner, high = low + glyph.size;
        const Vec4& part = glyph.part;
        const Vec4 left = middle + across * low.x, right = middle + across * high.x;
        const uint32_t top = shade(glyph.corner.y + glyph.size.y), bottom = shade(glyph.corner.y);
        vertices.push_back({left + up * low.y, {part.x, part.y, 0, 0}, box, style, bottom, edge});
        vertices.push_back({right + up * low.y, {part.z, part.y, 0, 0}, box, style, bottom, edge});
        vertices.push_back({right + up * high.y, {part.z, part.w, 0, 0}, box, style, top, edge});
        vertices.push_back({left + up * high.y, {part.x, part.w, 0, 0}, box, style, top, edge});
        Finish(4, -1, -1);
    }
}

void Plates::Add(const Frame& frame, const Panel& panel, const Mat4& toScreen) {
    const int end = std::min(panel.first + panel.count, int(frame.quads.size()));
    for (int i = std::max(panel.first, 0); i < end; i++) AddQuad(frame.quads[size_t(i)], toScreen);
}

void Plates::AddQuad(const Quad& quad, const Mat4& toScreen) {
    Vec2 corner = quad.corner, across = quad.across, up = quad.up;
    Vec4 part = quad.part, box(Length(across) / 2, Length(up) / 2, quad.round, quad.edgeWidth);
    Vec4 style(quad.texture >= 0 ? PictureKind : PlateKind, 0, quad.grey, quad.fillAngle);
    float lowShade = 0, highShade = 1;
    if (quad.letter) {
        const GlyphAtlas::Glyph& glyph = letters.Get(quad.letter);
        if (glyph.size.x <= 0) return;
        corner += across * glyph.corner.x + up * glyph.corner.y;
        across *= glyph.size.x;
        up *= glyph.size.y;
        part = glyph.part;
        box = LetterBox(quad.edgeWidth);
        style = Vec4(LetterKind, quad.weight * DistancePerShare, quad.grey, 360);
        lowShade = glyph.corner.y;
        highShade = glyph.corner.y + glyph.size.y;
    } else {
        box.z = std::min(box.z, std::min(box.x, box.y));
    }
    Corner outline[2][12] = {
        {{corner, {0, 0}}, {corner + across, {1, 0}}, {corner + across + up, {1, 1}}, {corner + up, {0, 1}}}, {}};
    int count = 4;
    for (int side = 0; side < 4 && count > 0; side++)
        count = Cut(outline[side & 1], count, outline[~side & 1], side & 1, quad.mask[side], side < 2 ? 1 : -1);
    const uint32_t edge = Packed(quad.edge);
    for (int i = 0; i < count; i++) {
        const Vec2 place = outline[0][i].place, f = outline[0][i].fraction;
        const Vec4 at(part.x + (part.z - part.x) * f.x, part.y + (part.w - part.y) * f.y, (f.x * 2 - 1) * box.x,
                      (f.y * 2 - 1) * box.y);
        const Color color = Lerp(quad.bottom, quad.top, lowShade + (highShade - lowShade) * f.y);
        vertices.push_back({toScreen * Vec4(place, 0, 1), at, box, style, Packed(color), edge});
    }
    Finish(count, quad.texture, quad.material);
}

void Plates::Upload() {
    if (!vertexArray) glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    vertexStream.Upload(vertices);
    for (int i = 0; i < 4; i++) Attribute(i, 4, GL_FLOAT, false, sizeof(Vertex), size_t(i) * 16);
    Attribute(4, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), offsetof(Vertex, color));
    Attribute(5, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), offsetof(Vertex, edge));
    indexStream.Upload(indices);
}

void Plates::Draw(const Run& run) const {
    glBindVertexArray(vertexArray);
    glDrawElements(GL_TRIANGLES, run.count, GL_UNSIGNED_INT, reinterpret_cast<const void*>(size_t(run.first) * 4));
}
