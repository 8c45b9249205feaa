#include "game/run/Arena.h"

#include <cmath>

#include "engine/assets/Model.h"
#include "engine/core/Random.h"
#include "engine/files/Json.h"
#include "engine/physics/Collider.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/core/Layers.h"

namespace {
constexpr float Thickness = 4;  // of the ground: a fall of 40 m/s covers nearly a metre in a physics step

/// A model can say where it shines.
void LightUp(Object& piece, const Model& model) {
    const ModelPoint* light = model.FindPoint("light");
    if (!light) return;
    Object& lamp = piece.CreateChild("Light");
    lamp.Add<Lamp>();
    lamp.transform.SetLocalPosition(light->position);
    lamp.SetActive(true);
}

Object& BuildPiece(const char* name, const char* tag, const std::string& model) {
    Object& piece = Object::Create(name);
    piece.tag = tag;
    piece.SetLayer(Layer::Environment);
    if (!model.empty()) LightUp(piece, *piece.Add<ModelRenderer>(model).model);
    return piece;
}

/// Covers the floor with square pieces, turned this way and that.
void Cover(Object& floor, const Vec2& size, float side, std::initializer_list<const char*> models) {
    constexpr float Sunk = -0.04f;  // so that slabs lie level with the ground
    Random& chance = Random::Looks();
    for (float x = (side - size.x) / 2; x < size.x / 2; x += side) {
        for (float z = (side - size.y) / 2; z < size.y / 2; z += side) {
            Object& piece = floor.CreateChild("Ground");
            piece.Add<ModelRenderer>(models.begin()[chance.Index(int(models.size()))]).isGround = true;
            piece.transform.SetLocalPosition({x, Sunk, z});
            piece.transform.SetLocalAngles({0, 90.0f * float(chance.Index(4)), 0});
            piece.SetActive(true);
        }
    }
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

Object& BuildListed(const Json& piece) {
    const Vec3 size = piece.Vector("size", One);
    const std::string model = piece.Text("model"), kind = piece.Text("kind", "block");
    if (kind == "block") return Arena::BuildBlock(size, model);
    if (kind == "ramp") return Arena::BuildRamp(size, model);
    if (kind != "prop") piece.Complain("there is no kind " + kind);
    Object& prop = BuildPiece("Prop", "", model);
    prop.Add<BoxCollider>(size).SetCenter({0, size.y / 2, 0});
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

Object& Arena::Build(const std::string& name) {
    const Json data = Json::Load("arenas/" + name + ".json");
    const Vec3 size = data.Vector("floor", {60, 0, 60});
    Object& arena = Object::Create("Arena");
    Object& floor = BuildFloor({size.x, size.z});
    floor.SetParent(&arena);
    Cover(floor, {size.x, size.z}, 20, {"earth"});
    Cover(floor, {size.x, size.z}, 2, {"slab", "slab", "slab2", "slab3", "slab4", "slab5"});
    FenceIn(floor, {size.x, size.z});
    floor.SetActive(true);
    const Json pieces = data["pieces"];
    for (int i = 0; i < pieces.Size(); i++) {
        Object& piece = BuildListed(pieces[i]);
        piece.SetParent(&arena);
        piece.transform.SetPosition(pieces[i].Vector("at"));
        piece.transform.SetAngles({0, pieces[i].Real("turn"), 0});
        piece.SetActive(true);
    }
    arena.SetActive(true);
    return arena;
}
