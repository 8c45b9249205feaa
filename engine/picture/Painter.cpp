#include "engine/picture/Painter.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <ranges>

#include "engine/core/Text.h"
#include "engine/picture/Light.h"
#include "engine/picture/Portrait.h"
#include "engine/picture/Sky.h"

namespace {
constexpr int PortraitsAtOnce = 4;

bool Sees(const CameraView& camera, uint8_t layer) {
    return camera.layers >> layer & 1;
}

/// Things with alpha, or light that is added: nothing hides behind them.
void DrawSeeThrough() {
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void DrawSolid() {
    glDisable(GL_BLEND);
    glEnable(GL_CULL_FACE);
    glEnable(GL_DEPTH_TEST);
    glDepthMask(true);
}
}  // namespace

Painter::Painter() {
    glGenBuffers(1, &sceneBuffer);
    const std::vector<uint8_t> clouds = Clouds::Make();
    cloudMap = MakePicture(Clouds::Side, Clouds::Side, 1, clouds.data(), true, true);
    ready.SetClouds(clouds, Clouds::Side);
}

Painter::~Painter() {
    glDeleteBuffers(1, &sceneBuffer);
    Bindings::Delete(cloudMap);
}

void Painter::Paint(const Frame& newFrame, const QualityStep& newQuality, Target* screen) {
    TakePortraits(newFrame, newQuality, screen ? int(newFrame.textures.size()) : PortraitsAtOnce);
    frame = &newFrame;
    quality = newQuality;
    figuresInView = 0;
    Bindings::Forget();
    Draw::SoFar() = {};
    switches = Text("#define SHADOW_TAPS ", quality.shadowTaps, '\n');
    if (quality.lightPerPixel) switches += "#define PIXEL_LIGHT\n";
    if (quality.grain) switches += "#define GRAIN\n";
    glFrontFace(GL_CW);  // a left-handed space seen through the usual screen
    glDisable(GL_DITHER);
    materials.Begin(newFrame);
    RunBlits();
    crowd.Begin(newFrame);
    isStill = isStill && std::ranges::any_of(newFrame.cameras, &CameraView::standsStill);
    for (const CameraView& camera : newFrame.cameras) PaintCamera(camera, screen);
}

/// In a window only a few in each frame, so that a shop full of them doesn't stop the picture.
void Painter::TakePortraits(const Frame& newFrame, const QualityStep& newQuality, int atMost) {
    for (const TexturePointer& texture : newFrame.textures) {
        if (!texture->portrait || materials.Knows(texture)) continue;
        if (atMost-- <= 0) return;
        Paint(Portrait::Studio(texture), newQuality, nullptr);
        materials.TargetOf(texture).Shrink();
    }
}

Painter::Cost Painter::LastCost() const {
    const Draw::Sum& drawn = Draw::SoFar();
    return {drawn.triangles, drawn.calls, figuresInView};
}

void Painter::RunBlits() {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_BLEND);
    for (const Blit& blit : frame->blits) {
        if (!blit.target) continue;
        materials.Use(blit.material, "screen");
        const Target& target = materials.TargetOf(blit.target);
        target.Bind();
        const Vec2 size(target.width, target.height), low = Vec2(blit.part) * size;
        const Vec2 high = Vec2(blit.part.z, blit.part.w) * size;
        const int left = int(std::floor(low.x)), bottom = int(std::floor(low.y));
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, bottom, int(std::ceil(high.x)) - left, int(std::ceil(high.y)) - bottom);
        Draw::Everywhere();
        glDisable(GL_SCISSOR_TEST);
    }
}

void Painter::PaintCamera(const CameraView& camera, Target* screen) {
    PictureCanvas canvas{screen, screen ? screen->width : frame->width, screen ? screen->height : frame->height};
    if (camera.target) {
        Target& own = materials.TargetOf(camera.target);
        canvas = {&own, own.width, own.height};
    }
    const Vec4& part = camera.viewport;
    const Vec2 size(float(canvas.width) * (part.z - part.x), float(canvas.height) * (part.w - part.y));
    if (size.x < 1 || size.y < 1) return;

    Facing facing;
    facing.viewProjection = camera.Projection(size.x / size.y) * camera.View();
    facing.eye = camera.position;
    facing.right = camera.rotation * Right;
    facing.up = camera.rotation * Up;
    facing.forward = camera.rotation * Forward;
    facing.orthographic = camera.orthographicHeight > 0;
    if (camera.silhouettes || (camera.target && camera.target->isDepth))
        return PaintShapes(camera, facing, size, canvas);
    if (camera.standsStill) {
        PaintStill(camera, facing, size, canvas);
    } else if (camera.clears || SeesWorld(camera)) {
        PaintWorld(camera, facing, size);
        darkroom.Develop(camera, view, quality, canvas);
    }
    PaintPlates(camera, facing, canvas, true);
}

/// A menu over a fight that waits costs no more than the menu.
void Painter::PaintStill(const CameraView& camera, const Facing& facing, const Vec2& size,
                         const PictureCanvas& canvas) {
    const int width = int(size.x), height = int(size.y);
    if (!isStill || still.width != width || still.height != height) {
        still.Make(width, height, GL_RGBA8, Target::Depth::None);
        CameraView whole = camera;
        whole.viewport = {0, 0, 1, 1};
        PaintWorld(camera, facing, size);
        darkroom.Develop(whole, view, quality, {&still, width, height});
        isStill = true;
    }
    canvas.Bind(camera.viewport);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_BLEND);
    Program& program = shaders.Get("screen", "copy");
    program.Use();
    program.Texture("_MainTex", 0, still.color);
    Draw::Everywhere();
}

/// A camera that only lays an interface over others need not catch any light.
bool Painter::SeesWorld(const CameraView& camera) const {
    const auto sees = [&](const auto& things) {
        return std::ranges::any_of(things, [&](const auto& thing) { return Sees(camera, thing.layer); });
    };
    return sees(frame->figures) || sees(frame->particles) || sees(frame->ribbons) || sees(frame->surfaces) ||
           std::ranges::any_of(frame->scenery, [&](const StillFigures& scenery) { return sees(*scenery); });
}

void Painter::PaintWorld(const CameraView& camera, const Facing& facing, const Vec2& size) {
    const float scale = camera.target ? std::max(quality.resolution, 1.0f) : quality.resolution;
    const float lens = 0.5f / std::tan(Radians(camera.fieldOfView) / 2);
    crowd.Look(*frame, {facing.viewProjection, camera.position, camera.layers, lens, quality.triangles});
    figuresInView += crowd.FiguresInView();

    const bool opaque = camera.clears && camera.background.a >= 1;
    view.Make(int(size.x * scale + 0.5f), int(size.y * scale + 0.5f), opaque ? GL_R11F_G11F_B10F : GL_RGBA16F,
              crowd.Marked().empty() ? Target::Depth::Own : Target::Depth::WithStencil);
    SetScene(camera, facing, Vec2(view.width, view.height), camera.shadows ? quality.shadowSize : 0);
    if (camera.shadows) PaintShadows();

    view.Bind();
    DrawSolid();
    glDepthFunc(GL_LEQUAL);
    const Vec4 back = camera.clears ? Linear(camera.background) : Vec4(0);
    glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    if (quality.lightPerPixel) {
        PaintFigures(Crowd::Part::Ground);
        PaintMarks(camera, view.depth);
        PaintFigures(Crowd::Part::Figures);
    } else {  // the other way round: ground that can't be seen takes no light
        ready.Prepare(crowd, Crowd::Part::Figures, scene);
        PaintReady("ready");
        ground.Begin(view);
        PaintFigures(Crowd::Part::Ground);
        PaintMarks(camera, ground.Map());
    }
    if (quality.outlineHulls) outlines.PaintThin();
    outlines.PaintOwn(camera);
    PaintOverlays();
    PaintSurfaces(camera);
    PaintSprites(camera, facing);
    PaintPlates(camera, facing, {&view, view.width, view.height}, false);
}

void Painter::SetScene(const CameraView& camera, const Facing& facing, const Vec2& pixels, int shadowSize) {
    scene = SceneValues::Of(*frame, camera, facing.viewProjection, pixels, shadowSize);
    glBindBuffer(GL_UNIFORM_BUFFER, sceneBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof scene, &scene, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, sceneBuffer);
}

void Painter::PaintShadows() {
    const int side = std::max(quality.shadowSize, 1);
    shadowMap.Make(side, side, GL_NONE, Target::Depth::Only);
    if (!quality.shadowSize || frame->atmosphere.shadows <= 0) return;
    shadowMap.Bind();
    DrawSolid();
    glDisable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    glClear(GL_DEPTH_BUFFER_BIT);
    if (!quality.lightPerPixel) {
        ready.Prepare(crowd, Crowd::Part::Shadows, scene);
        return PaintReady("empty");
    }
    for (const Crowd::Batch& batch : crowd.Batches(Crowd::Part::Shadows)) {
        Program& program = shaders.Get("shadow", "empty", batch.model->poses ? Crowd::Bending : "");
        program.Use();
        crowd.Draw(batch, program);
    }
}

void Painter::PaintFigures(Crowd::Part part) {
    for (const Crowd::Batch& batch : crowd.Batches(part)) {
        std::string wanted = switches;
        if (batch.model->poses) wanted += Crowd::Bending;
        if (batch.enchanted) wanted += "#define ENCHANTED\n";
        Program& program = shaders.Get("figure", "figure", wanted);
        program.Use();
        program.Texture("shadowMap", 0, shadowMap.depth);
        program.Texture("cloudMap", 1, cloudMap);
        crowd.Draw(batch, program);
    }
}

/// Light that lies over the clay of some figures.
void Painter::PaintOverlays() {
    if (crowd.Overlaid().empty()) return;
    DrawSeeThrough();
    glEnable(GL_CULL_FACE);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(-2, -8);  // the clay below may have been placed elsewhere, and differs in the last digit
    for (const auto& [figure, batch] : crowd.Overlaid()) {
        for (int i = 0; i < figure->overlays; i++) {
            const Material& material = frame->materials[size_t(figure->firstOverlay + i)];
            if (material.isExtra && !quality.extras) continue;
            Program& program = materials.Use(material, "overlay", batch.model->poses ? Crowd::Bending : "");
            crowd.Draw(batch, program);
        }
    }
    glDisable(GL_POLYGON_OFFSET_FILL);
    DrawSolid();
}

void Painter::PaintReady(const char* shader) {
    shaders.Get("ready", shader).Use();
    ready.Draw();
}

/// Straight into its picture: a mask needs neither light nor depth, and of a depth picture nothing else counts.
void Painter::PaintShapes(const CameraView& camera, const Facing& facing, const Vec2& size,
                          const PictureCanvas& canvas) {
    const bool isDepth = camera.target && camera.target->isDepth;
    if (isDepth && !quality.extras) return;  // nobody else reads it
    crowd.Look(*frame, {.viewProjection = facing.viewProjection,
                        .eye = camera.position,
                        .layers = camera.layers,
                        .pixelAngle = 1,
                        .triangles = quality.triangles,
                        .isMask = !isDepth});
    SetScene(camera, facing, size, 0);
    canvas.Bind(camera.viewport);
    const Color& back = camera.background;
    glClearColor(back.r, back.g, back.b, back.a);
    DrawSolid();
    glDepthFunc(GL_LEQUAL);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    if (!isDepth) glDisable(GL_DEPTH_TEST);
    for (const Crowd::Part part : {Crowd::Part::Ground, Crowd::Part::Figures}) {
        for (const Crowd::Batch& batch : crowd.Batches(part)) {
            Program& program = shaders.Get("outline", "flat", batch.model->poses ? Crowd::Bending : "");
            program.Use();
            program.Set("silhouette", camera.silhouette);
            crowd.Draw(batch, program);
        }
    }
    DrawSolid();
}

/// Reads the ground's depth.
void Painter::PaintMarks(const CameraView& camera, GLuint depth) {
    marks.Begin();
    for (const GroundMark& mark : frame->marks) {
        if (Sees(camera, mark.layer)) marks.Add(mark);
    }
    if (marks.Empty()) return view.Bind();
    view.BindColor();
    DrawSeeThrough();
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glCullFace(GL_FRONT);  // the far sides only, so that each pixel is painted once, even from inside
    const char* known = depth == ground.Map() ? "#define ONLY_GROUND\n" : "";
    // stains first, so that they never hide a warning
    for (const GroundMark::Shape shape : std::views::reverse(MembersOf<GroundMark::Shape>)) {
        if (!marks.Has(shape)) continue;
        Program& program = shaders.Get("mark", "mark", Text(known, "#define SHAPE ", NameOf(shape), '\n'));
        program.Use();
        program.Texture("depthMap", 0, depth);
        if (shape != GroundMark::Shape::Picture) {
            marks.Draw(shape);
            continue;
        }
        for (size_t i = 0; i < marks.Pictures().size(); i++) {
            program.Texture("picture", 1, Picture(marks.Pictures()[i]));
            marks.DrawPicture(i);
        }
    }
    glCullFace(GL_BACK);
    DrawSolid();
    view.Bind();
}

void Painter::PaintSurfaces(const CameraView& camera) {
    std::vector<const Surface*> inView;
    for (const Surface& surface : frame->surfaces) {
        const bool known = surface.material >= 0 && surface.material < int(frame->materials.size());
        if (!known || !Sees(camera, surface.layer)) continue;
        if (quality.extras || !frame->materials[size_t(surface.material)].isExtra) inView.push_back(&surface);
    }
    if (inView.empty()) return;
    const auto distance = [&](const Surface* surface) {
        const Vec3 way = Vec3(surface->matrix[3]) - camera.position;
        // of two sheets that lie over each other the nearer plane counts, wherever their middles are
        return surface->model ? Length(way) : std::abs(Dot(way, Normalize(Vec3(surface->matrix[1]))));
    };
    std::ranges::stable_sort(inView, std::greater(), distance);
    view.BindColor();  // their shaders read the depth and test it themselves
    DrawSeeThrough();
    glDisable(GL_DEPTH_TEST);
    for (const Surface* surface : inView) {
        Program& program = materials.Use(frame->materials[size_t(surface->material)], "surface");
        const MatrixRows rows(surface->matrix);
        program.Set("matrixX", rows.x);
        program.Set("matrixY", rows.y);
        program.Set("matrixZ", rows.z);
        program.Texture("depthMap", 0, view.depth);
        crowd.DrawPlain(surface->model);
    }
    DrawSolid();
    view.Bind();
}

/// Its middle and inverse radius in pixels.
Vec4 Painter::ClearingSeen(const Facing& facing) const {
    const auto& [middle, radius] = frame->atmosphere.clearing;
    const Vec4 seen = facing.viewProjection * Vec4(middle, 1);
    if (radius <= 0 || seen.w <= 0) return Vec4(0);
    const Vec2 place = (Vec2(seen) / seen.w + 1.0f) / 2.0f * Vec2(scene.screen);
    return {place, scene.pixelAngle * seen.w / radius, 0};
}

void Painter::PaintSprites(const CameraView& camera, const Facing& facing) {
    sprites.Begin(facing);
    for (const Particle& particle : frame->particles) {
        if (particle.seed <= quality.particles && Sees(camera, particle.layer)) sprites.Add(particle);
    }
    for (const Ribbon& ribbon : frame->ribbons) {
        if (Sees(camera, ribbon.layer)) sprites.Add(*frame, ribbon);
    }
    for (const DebugLine& line : frame->debugLines) sprites.Add(line);
    if (sprites.Empty()) return;
    DrawSeeThrough();
    Program& program = shaders.Get("sprite", "sprite");
    program.Use();
    program.Set("clearing", ClearingSeen(facing));
    sprites.Draw();
    DrawSolid();
}

GLuint Painter::Picture(int texture) {
    const bool known = texture >= 0 && texture < int(frame->textures.size());
    return known ? materials.Picture(frame->textures[size_t(texture)]) : materials.White();
}

/// `inFront` of the finished picture, or as part of the world.
void Painter::PaintPlates(const CameraView& camera, const Facing& facing, const PictureCanvas& canvas, bool inFront) {
    plates.Begin(facing);
    const Vec2 low(camera.viewport), high(camera.viewport.z, camera.viewport.w);
    Mat4 pixels(1);  // to clip space
    pixels[0][0] = 2 / (float(canvas.width) * (high.x - low.x));
    pixels[1][1] = 2 / (float(canvas.height) * (high.y - low.y));
    pixels[3] = Vec4(-(high + low) / (high - low), 0, 1);
    for (const bool onTop : {false, true}) {
        for (const WorldText& text : frame->texts) {
            if (text.inFront == inFront && text.onTop == onTop && Sees(camera, text.layer)) plates.Add(*frame, text);
        }
    }
    for (const Panel& panel : frame->panels) {
        if ((panel.inFront || !panel.inWorld) != inFront || !Sees(camera, panel.layer)) continue;
        plates.Add(*frame, panel, (panel.inWorld ? facing.viewProjection : pixels) * panel.matrix);
    }
    if (plates.Runs().empty()) return;
    DrawSeeThrough();
    if (inFront) {
        canvas.Bind(camera.viewport);
        glDisable(GL_DEPTH_TEST);
    }
    plates.Upload();
    const GLuint alphabet = letters.Texture();
    for (const Plates::Run& run : plates.Runs()) {
        const bool own = run.material >= 0 && run.material < int(frame->materials.size());
        Program& program = own ? materials.Use(frame->materials[size_t(run.material)], "plate")
                               : shaders.Get("plate", "plate", run.areSigns ? "#define SIGNS\n" : "");
        program.Use();
        program.Texture(own ? "_MainTex" : "picture", 0, Picture(run.texture));
        program.Texture("letters", 1, alphabet);
        plates.Draw(run);
    }
    DrawSolid();
}
