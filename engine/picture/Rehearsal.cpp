#include "engine/picture/Rehearsal.h"

#include "engine/assets/Model.h"

namespace {
constexpr int Side = 64;  // pixels: nobody will see it
constexpr char32_t FirstLetter = U'!', LastLetter = U'~';

TexturePointer NewPicture() {
    return std::make_shared<const Texture>(Texture{.width = Side, .height = Side});
}

/// One triangle, with a bone or without.
Model Scrap(bool bends) {
    Model scrap;
    scrap.bounds = {Zero, Vec3(1)};
    ModelLevel& level = scrap.levels.emplace_back();
    for (const Vec3& corner : {Zero, Right, Forward}) {
        level.vertices.push_back({.position = corner, .normal = Up});
    }
    level.indices = {0, 1, 2};
    if (bends) scrap.bones.push_back({"bone", -1, Zero, NoTurn});
    return scrap;
}

void AddFigures(Frame& frame) {
    static const Model stiff = Scrap(false), soft = Scrap(true);
    frame.materials = {{.shader = "energy"}, {.shader = "ghost"}};
    for (const Model* model : {&stiff, &soft}) {
        Figure figure{.model = model};
        frame.figures.push_back(figure);
        frame.figures.push_back({.model = model, .overlays = 2});
        for (const OutlineMode outline : {OutlineMode::All, OutlineMode::SilhouetteOnly}) {
            frame.figures.push_back({.model = model, .outline = outline});
        }
        figure.ground = true;
        figure.look.ice = 1;
        frame.figures.push_back(figure);
    }
}

void AddLetters(Frame& frame) {
    WorldText text{.first = int(frame.letters.size())};
    for (char32_t letter = FirstLetter; letter <= LastLetter; letter++) frame.letters.push_back({.code = letter});
    text.count = int(frame.letters.size()) - text.first;
    frame.texts.push_back(text);
    text.inFront = false;
    frame.texts.push_back(text);
}

/// Plates with a shader of their own, as signs have.
void AddPlates(Frame& frame) {
    const int first = int(frame.quads.size());
    for (const char* shader : {"rays", "glint", "curtain", "sweep"}) {
        Quad& plate = frame.quads.emplace_back();
        plate.across = {Side, 0};
        plate.up = {0, Side};
        plate.material = int(frame.materials.size());
        frame.materials.push_back({.shader = shader});
    }
    frame.quads.push_back({.across = {Side, 0}, .up = {0, Side}, .sign = SignShape::Star});
    frame.panels.push_back({first, int(frame.quads.size()) - first});
}

/// Fog over the ground, and the picture in which it is pushed aside.
void AddFog(Frame& frame) {
    Blit& step = frame.blits.emplace_back();
    step.material.shader = "event_fog_field";
    step.material.Set("_MainTex", NewPicture());  // never what it paints on
    step.target = NewPicture();
    for (const char* shader : {"event_fog", "fog_light"}) {
        frame.surfaces.push_back({.material = int(frame.materials.size())});
        frame.materials.push_back({.shader = shader});
    }
}

/// Signs and stains, and the shore of lava.
void AddMarks(Frame& frame) {
    for (const GroundMark::Shape shape : MembersOf<GroundMark::Shape>) frame.marks.push_back({.shape = shape});
    for (const char* shader : {"decal", "copy"}) frame.blits.push_back({{.shader = shader}, NewPicture()});
    frame.surfaces.push_back({.material = int(frame.materials.size())});
    frame.materials.push_back({.shader = "lava_shore"});
}

void AddSprites(Frame& frame) {
    frame.particles.emplace_back();
    frame.ribbonPoints = {{.position = Zero}, {.position = Right}};
    frame.ribbons.push_back({.count = 2});
}

/// What the game lays over the whole picture, one after another.
std::vector<Material> Effects() {
    std::vector<Material> effects;
    for (const char* shader : {"calm", "grey", "speed", "stillness"}) effects.push_back({.shader = shader});
    return effects;
}

CameraView Mask() {
    CameraView camera;
    camera.target = NewPicture();
    camera.silhouettes = true;
    return camera;
}

/// A picture with nothing behind its figures is developed in another way than the whole view.
CameraView CutOut() {
    CameraView camera;
    camera.target = NewPicture();
    camera.background.a = 0;
    return camera;
}
}  // namespace

std::vector<Frame> Rehearsal() {
    constexpr void (*Subjects[])(Frame&) = {AddFigures, AddLetters, AddPlates, AddFog, AddMarks, AddSprites};
    CameraView view;
    view.rotation = LookRotation(-view.position);
    std::vector<Frame> scenes;
    for (const auto add : Subjects) {
        Frame& scene = scenes.emplace_back();
        scene.width = scene.height = Side;
        scene.cameras = {view};
        add(scene);
    }
    std::vector<CameraView>& cameras = scenes.front().cameras;
    cameras = {CutOut(), Mask(), view, view};
    cameras.back().effects = Effects();
    for (CameraView& camera : cameras) {
        camera.position = view.position;
        camera.rotation = view.rotation;
    }
    return scenes;
}
