#include "game/run/town/Arena.h"

#include <cmath>

#include "engine/assets/Model.h"
#include "engine/files/Read.h"
#include "engine/physics/Collider.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/core/Layers.h"
#include "game/enemies/InstantKillEnemyTrigger.h"
#include "game/enemies/InteractableObjectHealth.h"
#include "game/run/town/Yard.h"

namespace {
constexpr float Thickness = 4;  // of the ground: a fall of 40 m/s covers nearly a metre in a physics step

/// A model can say where it shines. The pool of light on the ground is painted, since slabs have few corners to light.
void LightUp(Object& piece, const Model& model) {
    constexpr float PoolRadius = 3.2f;
    const ModelPoint* light = model.FindPoint("light");
    if (!light) return;
    Object& lamp = piece.CreateChild("Light");
    lamp.Add<Lamp>();
    GroundMark& pool = lamp.Add<GroundMarker>().mark;
    pool.shape = GroundMark::Shape::Glow;
    pool.position = {0, -light->position.y, 0};
    pool.size = Vec2(PoolRadius);
    pool.color = {1, 0.7f, 0.32f, 0.4f};
    lamp.transform.SetLocalPosition(light->position);
    lamp.SetActive(true);
}

Object& BuildPiece(const char* name, const char* tag, const std::string& model) {
    Object& piece = Object::Create(name);
    piece.tag = tag;
    piece.SetLayer(Layer::Environment);
    if (model.empty()) return piece;
    auto& look = piece.Add<ModelRenderer>(model);
    look.isOutside = true;
    LightUp(piece, *look.model);
    return piece;
}

/// Nobody leaves over the edges of the floor, however high he flies.
void FenceIn(Object& floor, const Vec2& size) {
    constexpr float Height = 60, Width = 4, Inside = 2;
    for (const float side : {-1.0f, 1.0f}) {
        Object& fence = floor.CreateChild("Fence");
        fence.SetLayer(Layer::Environment);
        fence.Add<BoxCollider>(Vec3(Width, Height, size.y))
            .SetCenter({side * ((size.x + Width) / 2 - Inside), Height / 2, 0});
        fence.Add<BoxCollider>(Vec3(size.x, Height, Width))
            .SetCenter({0, Height / 2, side * ((size.y + Width) / 2 - Inside)});
        fence.SetActive(true);
    }
}

Object& BuildListed(const Piece& piece) {
    if (piece.kind == PieceKind::Block) return Arena::BuildBlock(piece.size, piece.model);
    if (piece.kind == PieceKind::Car) {
        Object& car = InteractableObjectHealth::Build(piece.model);
        car.name = Arena::Car;
        return car;
    }
    if (piece.kind == PieceKind::Ramp) return Arena::BuildRamp(piece.size, piece.model);
    constexpr float Low = 1;  // what is run over counts as ground
    constexpr float Slim = 1;
    const bool isLow = piece.size.y <= Low, isSlim = piece.size.x < Slim && piece.size.z < Slim;
    const Vec3 middle = Up * piece.size.y / 2.0f;
    Object& prop = BuildPiece("Prop", isLow ? Tag::Ground : "", piece.model);
    if (isSlim && !isLow) {  // round, so that whoever runs into a lamp slips past it
        prop.Add<CapsuleCollider>(piece.size.x / 2, piece.size.y).SetCenter(middle);
    } else {
        prop.Add<BoxCollider>(piece.size).SetCenter(middle);
    }
    if (piece.kind == PieceKind::Trap) InstantKillEnemyTrigger::AddTo(prop);
    return prop;
}
}  // namespace

Object& Arena::BuildFloor(const Vec2& size) {
    Object& floor = BuildPiece("Floor", Tag::Ground, "");
    floor.Add<BoxCollider>(Vec3(size.x, Thickness, size.y)).SetCenter({0, -Thickness / 2, 0});
    return floor;
}

Object& Arena::BuildBlock(const Vec3& size, const std::string& model) {
    Object& block = BuildPiece("Block", Tag::ClimbableObject, model);
    if (auto* look = block.Get<ModelRenderer>()) look->isGround = true;  // marks show on roofs, too
    block.Add<BoxCollider>(size).SetCenter({0, size.y / 2, 0});
    return block;
}

Object& Arena::BuildRamp(const Vec3& size, const std::string& model) {
    Object& ramp = Object::Create("Ramp");
    Object& slope = BuildPiece("Slope", Tag::Ground, model);
    const float length = std::hypot(size.y, size.z);
    slope.Add<BoxCollider>(Vec3(size.x, Thickness, length)).SetCenter({0, -Thickness / 2, 0});
    slope.SetParent(&ramp, false);
    slope.transform.SetLocalPosition({0, size.y / 2, 0});
    slope.transform.SetLocalAngles({-Degrees(std::atan2(size.y, size.z)), 0, 0});
    slope.SetActive(true);
    return ramp;
}

void Arena::BuildPieces(const std::vector<Piece>& pieces, Object& arena, const Vec3& middle, float turn) {
    const Quat turned = Euler(0, turn, 0);
    for (const Piece& listed : pieces) {
        Object& piece = BuildListed(listed);
        piece.SetParent(&arena);
        piece.transform.SetLocalPosition(middle + turned * listed.at);
        piece.transform.SetLocalAngles({0, turn + listed.turn, 0});
        piece.SetActive(true);
    }
}

Object& Arena::Build(const std::string& name) {
    const auto plan = Read<YardPlan>("arenas/" + name + ".json");
    const Vec2 size(plan.floor.x, plan.floor.z);
    Object& arena = Object::Create("Arena");
    Object& floor = BuildFloor(size);
    floor.SetParent(&arena);
    floor.Add<Yard>().Build({.size = size, .streets = plan.streets, .crossings = plan.crossings});
    FenceIn(floor, size);
    floor.SetActive(true);
    BuildPieces(plan.pieces, arena);
    arena.SetActive(true);
    return arena;
}
