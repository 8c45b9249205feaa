/*
 * Reads a model recipe into a figure: a tree of bones, named points on them, and lumps of clay
 * made of shapes. Bones are read first because points and shapes look theirs up by name and keep
 * its index. A shape told for a bone without a side is placed on the right and mirrored to the
 * left. Recipes that break a rule are complained about on the way, and the code after such a check
 * counts on the rule being kept.
 */
#include "tools/bake/Figure.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/exponential.hpp>
#include <map>

#include "engine/core/Text.h"

namespace {
// Raises each channel to the power of 2.2, so a middle grey of 0.5 becomes about 0.22. The alpha
// is dropped.
Vec3 LinearLight(const Color& colour) {
    return glm::pow(Vec3(colour), Vec3(2.2f));
}

Shape::Form ReadForm(const RecipeValue& value) {
    static const std::map<std::string, Shape::Form> forms = {{"ball", Shape::Form::Ball}, {"brick", Shape::Form::Brick},
                                                             {"tube", Shape::Form::Tube}, {"drum", Shape::Form::Drum},
                                                             {"ring", Shape::Form::Ring}, {"star", Shape::Form::Star}};
    const auto found = forms.find(value.Text("form"));
    // The next line reads what was found, so Complain must not come back from here.
    if (found == forms.end()) value.Complain("a shape without a known form");
    return found->second;
}

/// Rounds the corners of a path by putting knots between those that are given.
std::vector<Vec4> Rounded(const std::vector<Vec4>& knots) {
    constexpr int Parts = 5;
    // Two knots make a straight piece with no corner to round.
    if (knots.size() < 3) return knots;
    std::vector<Vec4> path;
    const int last = int(knots.size()) - 1;
    for (int i = 0; i < last; i++) {
        // At the ends, the missing neighbour is replaced by the end knot itself.
        const Vec4 a = knots[std::max(i - 1, 0)], b = knots[i], c = knots[i + 1], d = knots[std::min(i + 2, last)];
        for (int part = 0; part < Parts; part++) {
            const float t = float(part) / Parts;
            const Vec4 bend = 2.0f * a - 5.0f * b + 4.0f * c - d, twist = 3.0f * b - a - 3.0f * c + d;
            // A Catmull-Rom curve: it runs through the given knots, and the radius in w is rounded
            // along with the place. Evenly spaced knots stay even: 0, 1, 2, 3 give 1 + t between
            // the middle two.
            path.push_back(b + 0.5f * t * (c - a + t * (bend + t * twist)));
        }
    }
    // The loop stops at four fifths of the last piece, so the end is added here. Three knots make
    // 11 points.
    path.push_back(knots.back());
    return path;
}

std::vector<Vec4> ReadPath(const RecipeValue& value) {
    const std::vector<float> numbers = value.Numbers("points");
    if (numbers.empty() || numbers.size() % 4 != 0) value.Complain("a tube needs x, y, z and a radius for each point");
    std::vector<Vec4> knots;
    for (size_t i = 0; i < numbers.size(); i += 4) {
        knots.emplace_back(numbers[i], numbers[i + 1], numbers[i + 2], numbers[i + 3]);
    }
    return Rounded(knots);
}

/// The same shape on the left, when it was told for the right.
void MirrorShape(Shape& shape) {
    const Mat3 mirror(-1, 0, 0, 0, 1, 0, 0, 0, 1);
    // Mirroring on both sides keeps this a pure rotation; once would turn the shape inside out.
    shape.turn = mirror * shape.turn * mirror;
    for (Vec4& knot : shape.path) knot.x = -knot.x;
}
}  // namespace

int FigureBone::Side() const {
    // Only a capital at the very end counts: "armL" is left, "tail" has no side.
    return name.ends_with('L') ? -1 : name.ends_with('R') ? 1 : 0;
}

Figure::Figure(const RecipeValue& model) {
    // Asks the recipe and not the list, since ReadBones adds a root where no bones are told.
    bends = model.Has("bones");
    ReadBones(model);
    ReadPoints(model);
    for (const RecipeValue& clay : model.List("lumps")) ReadLump(clay);
    if (lumps.empty()) model.Complain("there is no clay in it");
    for (const RecipeValue& name : model.List("clips")) clips.push_back(name.AsText());
    for (const RecipeValue& count : model.List("triangles")) triangles.push_back(int(count.AsNumber()));
}

int Figure::FindBone(const std::string& name) const {
    const auto found = std::ranges::find(bones, name, &FigureBone::name);
    // The first of equal names wins, and -1 means there is none.
    return found == bones.end() ? -1 : int(found - bones.begin());
}

void Figure::ReadBones(const RecipeValue& model) {
    for (const RecipeValue& value : model.List("bones")) {
        FigureBone bone;
        bone.name = value.Text("name");
        const std::string parent = value.Text("parent");
        // The bone itself isn't in the list yet, so a parent has to be told earlier and gets a
        // lower index. Posing relies on this to get through the tree in one pass.
        bone.parent = FindBone(parent);
        if (bone.parent < 0 && !parent.empty()) value.Complain(Text("no bone '", parent, "' before '", bone.name, "'"));
        // Just the first bone may go without a parent, so there is a single root.
        if (bone.parent < 0 && !bones.empty()) value.Complain(Text("the bone '", bone.name, "' hangs on nothing"));
        bone.joint = value.Triple("joint");
        bone.tail = value.Triple("tail");
        // Limbs are aimed by the direction from joint to tail, which a bone without length doesn't
        // have.
        if (Distance(bone.joint, bone.tail) < 0.001f) value.Complain(Text("the bone '", bone.name, "' has no length"));
        bone.limb = value.Flag("limb");
        if (value.Has("loose")) {
            const RecipeValue& loose = value.Table("loose");
            const Looseness usual;
            bone.loose = {loose.Number("stiffness", usual.stiffness), loose.Number("damping", usual.damping),
                          loose.Number("wind", usual.wind)};
            // A loose bone is told by where it points, like a limb, even without the flag.
            bone.limb = true;
        }
        bones.push_back(bone);
    }
    // Gives points and shapes without a bone something to hang on: bones[0] is there from here on.
    if (bones.empty()) bones.push_back({.name = "root", .tail = Up});
    if (bones.size() > 128) model.Complain("more than 128 bones");
}

void Figure::ReadPoints(const RecipeValue& model) {
    for (const RecipeValue& value : model.List("points")) {
        ModelPoint point;
        point.name = value.Text("name");
        const std::string bone = value.Text("bone", bones[0].name);
        point.bone = FindBone(bone);
        if (point.bone < 0) value.Complain(Text("no bone '", bone, "'"));
        point.position = value.Triple("place");
        point.rotation = value.Has("along") ? LookRotation(value.Triple("along")) : Euler(value.Triple("turn"));
        // A later point replaces an earlier one of the same name and takes its place at the end of
        // the list.
        std::erase_if(points, [&](const ModelPoint& earlier) { return earlier.name == point.name; });
        points.push_back(point);
    }
}

void Figure::ReadLump(const RecipeValue& clay) {
    Lump lump;
    lump.colour = LinearLight(clay.Colour("colour"));
    lump.glow = clay.Number("glow", lump.glow);
    lump.gloss = clay.Number("gloss", lump.gloss);
    lump.cell = clay.Number("cell", lump.cell);
    lump.dents = clay.Number("dents", lump.dents);
    lump.castsShade = !clay.Flag("soft");
    lump.onlyNear = clay.Flag("near");
    lump.onlyFar = clay.Flag("far");
    // Checked before the division by the cell below, which zero would spoil.
    if (lump.cell < 0.004f) clay.Complain("a cell below 0.004 takes forever");
    for (const RecipeValue& shape : clay.List("shapes")) ReadShape(shape, lump);
    // Cuts and paint only change clay that is there already, so one shape has to add some.
    const bool solid = std::ranges::any_of(lump.shapes, [](const Shape& s) { return !s.cut && !s.paint; });
    if (!solid) clay.Complain("this clay has no shape");
    // Needs the shapes, and has to come before the size of the box is used.
    lump.Enclose();
    const Vec3 cells = (lump.high - lump.low) / lump.cell;
    // A box of 1 by 1 by 1 with cells of 0.004 has about 15.6 million cells and passes; one of 2
    // by 1 by 2 has 62.5 million and doesn't.
    if (cells.x * cells.y * cells.z > 4e7f) clay.Complain("this clay is too large for its cell");
    lumps.push_back(std::move(lump));
}

/// A bone named without its side means both; places are then told for the right.
void Figure::ReadShape(const RecipeValue& value, Lump& lump) const {
    Shape shape;
    shape.form = ReadForm(value);
    shape.size = value.Triple("size", shape.size);
    shape.round = value.Number("round");
    shape.turn = Mat3(Euler(value.Triple("turn")));
    shape.flat = value.Triple("flat", One);
    shape.melt = value.Number("melt", shape.melt);
    shape.cut = value.Flag("cut");
    shape.paint = value.Has("paint");
    shape.colour = LinearLight(value.Colour("paint"));
    shape.paintEdge = value.Number("edge", shape.paintEdge);
    if (std::min({shape.size.x, shape.size.y, shape.size.z}) <= 0) value.Complain("a shape without size");
    if (shape.form == Shape::Form::Brick)
        shape.round = std::min({shape.round, shape.size.x, shape.size.y, shape.size.z});
    if (shape.form == Shape::Form::Drum) shape.round = std::min({shape.round, shape.size.x, shape.size.y});
    const bool alongBone = value.Has("limb");
    // A tube along a bone gets its path in `add`, where the bone is known; ReadPath would complain
    // about the points it lacks.
    if (shape.form == Shape::Form::Tube && !alongBone) shape.path = ReadPath(value);
    const Vec3 place = value.Triple("place");

    const auto add = [&](int bone, bool mirrored) {
        // Works on a copy, so mirroring the left shape leaves the right one as it was.
        Shape placed = shape;
        placed.bone = bone;
        placed.side = bones[bone].Side();
        if (mirrored) MirrorShape(placed);
        // The place counts from the bone's joint, along the figure's axes. Only this offset is
        // flipped, as the left bone has its own joint.
        placed.position = bones[bone].joint + (mirrored ? Vec3(-place.x, place.y, place.z) : place);
        if (alongBone) {
            const std::vector<float> radii = value.Numbers("limb");
            if (radii.size() != 2) value.Complain("a limb needs two radii");
            // Set after the mirroring on purpose: it follows the tail of the bone it sits on, and
            // flipping it would lead it away from a left bone.
            placed.path = {Vec4(Zero, radii[0]), Vec4(bones[bone].tail - bones[bone].joint, radii[1])};
        }
        lump.shapes.push_back(placed);
    };
    const std::string name = value.Text("bone", bones[0].name);
    const int single = FindBone(name), right = FindBone(name + "R"), left = FindBone(name + "L");
    // A bone of exactly this name comes first. "both" then puts a mirrored twin on the same bone,
    // such as two eyes on one head.
    if (single >= 0) {
        add(single, false);
        if (value.Flag("both")) add(single, true);
    } else if (right >= 0 && left >= 0) {
        add(right, false);
        add(left, true);
    } else {
        value.Complain(Text("no bone '", name, "'"));
    }
}
