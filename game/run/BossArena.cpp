#include "game/run/BossArena.h"

#include "engine/physics/Collider.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/core/Layers.h"

namespace {
constexpr float Radius = 21, FloorScale = 10.5f, BorderScale = 1.5f;
}  // namespace

Object& BossArena::BuildFloor() {
    constexpr float Side = 2 * Radius / FloorScale, Thickness = 4 / FloorScale;
    Object& floor = Object::Create("BossArena");
    floor.tag = Tag::Ground;
    floor.SetLayer(Layer::Environment);
    floor.Add<BoxCollider>(Vec3(Side, Thickness, Side)).SetCenter({0, -Thickness / 2, 0});
    auto& look = floor.Add<ModelRenderer>("boss_arena");
    look.isGround = true;
    look.stretch = Vec3(1 / FloorScale);
    return floor;
}

Object& BossArena::BuildBorder() {
    constexpr int Posts = 24;
    constexpr float Height = 8 / BorderScale, Thickness = 2 / BorderScale, Away = Radius / BorderScale;
    constexpr float Length = 2 * Pi * (Away + Thickness) / Posts;
    constexpr float Sunk = 1 / BorderScale;  // it stands a metre below the ground
    Object& border = Object::Create("BossBorder");
    for (int i = 0; i < Posts; i++) {
        Object& post = border.CreateChild("Post");
        post.SetLayer(Layer::Environment);
        const Quat turn = Euler(0, 360.0f * float(i) / Posts, 0);
        post.transform.SetLocalPosition(turn * Vec3(0, Sunk, Away));
        post.transform.SetLocalRotation(turn);
        post.Add<BoxCollider>(Vec3(Length, Height, Thickness)).SetCenter({0, Height / 2, Thickness / 2});
        auto& look = post.Add<ModelRenderer>("boss_border");
        look.stretch = Vec3(1 / BorderScale);
    }
    return border;
}
