#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/NamedEnum.h"
#include "engine/core/Record.h"

class Object;

NAMED_ENUM(PieceKind, Block, Ramp, Prop, Car, Trap)

/// Something that stands in an arena, as files in data/arenas/ list it.
struct Piece {
    PieceKind kind = PieceKind::Block;
    Vec3 size{1};
    std::string model;
    Vec3 at{0};
    float turn = 0;

    RECORD(kind, size, model, at, turn)
};

/// A yard in data/arenas/.
struct YardPlan {
    Vec3 floor{60, 0, 60};
    std::vector<float> streets, crossings;  // see StreetMap
    std::vector<Piece> pieces;

    RECORD(floor, streets, crossings, pieces)
};

/// What the hero runs on: pieces with the layer and the tag by which everyone knows them. Each comes switched off, and
/// stands on its object's place.
namespace Arena {
constexpr const char* Car = "Car";  // the name of each

/// The ground, with its top at 0: one thick body, so that nothing falls through or stumbles over a seam.
Object& BuildFloor(const Vec2& size);
/// Something to climb and to stand on; without a model it can't be seen.
Object& BuildBlock(const Vec3& size, const std::string& model = "");
/// A slope that rises forward, to run up.
Object& BuildRamp(const Vec3& size, const std::string& model = "");

/// Adds pieces, switched on, around a place of the arena that may be turned.
void BuildPieces(const std::vector<Piece>& pieces, Object& arena, const Vec3& middle = Zero, float turn = 0);
/// The yard of data/arenas/NAME.json, switched on.
Object& Build(const std::string& name);
}  // namespace Arena
