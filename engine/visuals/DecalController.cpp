/*
 * Gathers stains and paints them into a lasting picture of the ground by blits. AddBloodDecal
 * turns a hit into shares of the picture and queues it; Show clears both textures if needed,
 * paints the queue and adds one ground mark with the result. A stain reads tempTexture while it
 * writes mainTexture, so both must hold the same before the next one is painted. After a Clear,
 * Show adds nothing to the frame until there is a new stain.
 */
#include "engine/visuals/DecalController.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/picture/Light.h"

namespace {
constexpr int Resolution = 2048, DecalSide = 128;
constexpr size_t MostWaiting = 64;

TexturePointer NewPicture() {
    return std::make_shared<const Texture>(Texture{.width = Resolution, .height = Resolution});
}

/// `cover(at)` says how much lies at a place of a square from -1 to 1.
template <class Cover>
TexturePointer Draw(int side, const Cover& cover) {
    auto texture = std::make_shared<Texture>(Texture{.width = side, .height = side});
    for (int i = 0; i < side * side; i++) {
        // Takes the middle of each pixel: with a side of 128, column 0 lies at 0.5 / 64 - 1 =
        // -0.992 and column 127 at 0.992.
        const Vec2 at = (Vec2(i % side, i / side) + 0.5f) * (2.0f / float(side)) - 1.0f;
        texture->pixels.insert(texture->pixels.end(), {255, 255, 255, uint8_t(255 * Clamp01(cover(at)))});
    }
    return texture;
}
}  // namespace

std::vector<TexturePointer> DecalController::Splashes() {
    constexpr int Kinds = 4, Drops = 14, Lobes = 5;
    constexpr float Softness = 0.04f;
    std::vector<TexturePointer> textures;
    Random chance(7);
    for (int i = 0; i < Kinds; i++) {
        Vec3 drops[Drops];  // place and radius
        for (Vec3& drop : drops) {
            // The farthest drop reaches 0.88 + 0.1 = 0.98, so even its soft edge ends within the
            // square.
            const float away = chance.Range(0.5f, 0.88f), angle = chance.Range(0, 2 * Pi);
            drop = {away * std::cos(angle), away * std::sin(angle), chance.Range(0.02f, 0.1f)};
        }
        float phases[Lobes];
        for (float& phase : phases) phase = chance.Range(0, 2 * Pi);
        textures.push_back(Draw(DecalSide, [&](const Vec2& at) {
            const float angle = std::atan2(at.y, at.x);
            float rim = 0.48f;
            // Whole waves, 2 to 6 in a turn, so the outline meets itself where atan2 jumps from Pi
            // to -Pi.
            for (int lobe = 0; lobe < Lobes; lobe++) rim += 0.07f * std::sin(float(lobe + 2) * angle + phases[lobe]);
            float inside = rim - Length(at);
            // The depth below the nearest rim, negative outside; the greatest one joins the blot
            // and its drops into one shape.
            for (const Vec3& drop : drops) inside = std::max(inside, drop.z - Length(at - Vec2(drop)));
            // Half covered right on the rim, full from 0.02 inside it and nothing from 0.02
            // outside.
            return 0.5f + inside / Softness;
        }));
    }
    return textures;
}

TexturePointer DecalController::Soot() {
    return Draw(DecalSide, [](const Vec2& at) {
        const float left = Clamp01(1 - Length(at));
        // Eases at both ends: full in the middle, 0.25 * 2 = 0.5 halfway out, nothing from the rim
        // on.
        return left * left * (3 - 2 * left);
    });
}

DecalController::DecalController(float side) : side(side), decalTextures(Splashes()) {}

void DecalController::OnEnable() {
    Visual::OnEnable();
    if (!mainTexture) mainTexture = NewPicture();
    if (!tempTexture) tempTexture = NewPicture();
    waiting.reserve(MostWaiting);
    Clear();
}

void DecalController::ChangeDecalTextureAndColor(TexturePointer newTexture, const Color& newColor) {
    texture = std::move(newTexture);
    color = newColor;
}

// Only sets flags; the textures are wiped by Show, once there is something to paint again.
void DecalController::Clear() {
    waiting.clear();
    isClear = false;
    isClean = true;
}

void DecalController::AddBloodDecal(const Vec3& hitPos, const Vec3& normal, float size) {
    constexpr float Aslant = 1.5f;  // a turned square reaches farther
    if (decalTextures.empty()) return Log::Warning("⚠️ Chưa gán decalTextures vào DecalController!");
    Random& chance = Random::Looks();
    // Faces the square into the surface first, then turns it about the normal by chance.
    const Quat turn = AngleAxis(chance.Range(0, 360), normal) * LookRotation(-normal);
    const Quat toGround = Inverse(transform.Rotation());
    // In shares of the picture from its middle: with a side of 20, a hit 5 metres along the
    // ground's x gives 0.25, which becomes 0.75 once 0.5 is added below.
    const Vec3 at = toGround * (hitPos - transform.Position()) / side;
    const Vec3 right = toGround * turn * Right * (side / size), up = toGround * turn * Up * (side / size);
    // When 64 are waiting, the oldest gives way, so the list stays within what OnEnable reserved.
    if (waiting.size() == MostWaiting) waiting.erase(waiting.begin());
    waiting.push_back({.texture = texture ? texture : decalTextures[size_t(chance.Index(int(decalTextures.size())))],
                       .color = Linear(color),
                       .middle = Vec2(at.x, at.z) + 0.5f,
                       .right = {right.x, right.z},
                       .up = {up.x, up.z},
                       .reach = Aslant * size / side});
    isClean = false;
}

void DecalController::Show(Frame& frame) const {
    if (isClean) return;
    if (!isClear) {
        static const TexturePointer Nothing =
            std::make_shared<const Texture>(Texture{.width = 1, .height = 1, .pixels = {0, 0, 0, 0}});
        // Goes into the frame ahead of the stains, or it would wipe them out again.
        for (const TexturePointer& picture : {mainTexture, tempTexture}) frame.blits.push_back(Copy(Nothing, picture));
        isClear = true;
    }
    for (const Stain& stain : waiting) Paint(frame, stain);
    waiting.clear();

    GroundMark& ground = frame.marks.emplace_back();
    ground.shape = GroundMark::Shape::Picture;
    ground.texture = frame.Use(mainTexture);
    ground.layer = uint8_t(object.Layer());
    ground.position = transform.Position();
    ground.yaw = transform.Angles().y;
    ground.size = Vec2(side / 2);
    ground.color = {1, 1, 1, cover};
}

/// Each stain changes only its own part of both pictures: together they have eight million points.
void DecalController::Paint(Frame& frame, const Stain& stain) const {
    Blit paint;
    paint.target = mainTexture;
    // Cut off at the picture's edge: a middle of 0.95 with a reach of 0.1 covers 0.85 to 1.
    paint.part = glm::clamp(Vec4(stain.middle - stain.reach, stain.middle + stain.reach), 0.0f, 1.0f);
    paint.material.shader = "decal";
    paint.material.Set("_MainTex", tempTexture);
    paint.material.Set("_DecalTex", stain.texture);
    paint.material.Set("_Color", stain.color);
    paint.material.Set("_Middle", Vec4(stain.middle, 0, 0));
    paint.material.Set("_Sides", Vec4(stain.right, stain.up));
    // Brings the painted part back into tempTexture, so the next stain is laid over this one
    // instead of replacing it.
    Blit keep = Copy(mainTexture, tempTexture);
    keep.part = paint.part;
    frame.blits.push_back(std::move(paint));
    frame.blits.push_back(std::move(keep));
}

Blit DecalController::Copy(const TexturePointer& from, const TexturePointer& to) {
    Blit copy;
    copy.target = to;
    copy.material.shader = "copy";
    copy.material.Set("_MainTex", from);
    return copy;
}
