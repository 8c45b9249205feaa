#include "engine/picture/Painter.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/picture/Light.h"

namespace {
constexpr float SunDepth = 80;        // metres that the shadow map covers along the sun's way
constexpr float FarthestShadow = 45;  // metres from the camera
constexpr float CloudRepeat = 50;     // metres

/// The ground in view, seen from the sun: what the shadow map must cover.
struct SunMap {
    Mat4 toMap{1};   // the world to 0 to 1
    float size = 1;  // metres across
    Vec2 corner{0};  // in metres, seen from the sun
};

SunMap MapFor(const Mat4& fromScreen, const Vec3& sunFrom, int texels) {
    const Mat4 toSun = Inverse(Pose(Zero, LookRotation(-sunFrom)));
    Vec3 low(1e9f), high(-1e9f);
    for (int i = 0; i < 4; i++) {
        const float x = i & 1 ? 1.0f : -1.0f, y = i & 2 ? 1.0f : -1.0f;
        Vec4 nearEnd = fromScreen * Vec4(x, y, -1, 1), farEnd = fromScreen * Vec4(x, y, 1, 1);
        const Vec3 from = Vec3(nearEnd) / nearEnd.w, way = Normalize(Vec3(farEnd) / farEnd.w - from);
        for (float height : {0.0f, 2.5f}) {
            const float hit = way.y < -0.01f ? (height - from.y) / way.y : FarthestShadow;
            const Vec3 seen = TransformPoint(toSun, from + way * Clamp(hit, 0, FarthestShadow));
            low = glm::min(low, seen);
            high = glm::max(high, seen);
        }
    }
    SunMap map;
    // whole steps in size and place, or shadows would crawl when the camera moves
    map.size = std::ceil(std::max(high.x - low.x, high.y - low.y) / 4 + 0.5f) * 4;
    const float texel = map.size / float(std::max(texels, 1));
    map.corner = Vec2((low + high) * 0.5f) - map.size * 0.5f;
    map.corner = Vec2(std::floor(map.corner.x / texel), std::floor(map.corner.y / texel)) * texel;
    const float middle = (low.z + high.z) * 0.5f;
    Mat4 toUnit(1);
    toUnit[0][0] = toUnit[1][1] = 1 / map.size;
    toUnit[2][2] = 1 / SunDepth;
    toUnit[3] = Vec4(-map.corner / map.size, 0.5f - middle / SunDepth, 1);
    map.toMap = toUnit * toSun;
    return map;
}

GLuint MakePicture(int width, int height, const void* pixels, bool smooth, bool repeats, GLenum storage,
                   GLenum format) {
    GLuint id = 0;
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    const GLint filter = smooth ? GL_LINEAR : GL_NEAREST, edge = repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(storage), width, height, 0, format, GL_UNSIGNED_BYTE, pixels);
    return id;
}

constexpr int CloudSide = 128;

/// Soft lumps that repeat without a seam.
std::vector<uint8_t> MakeClouds() {
    std::vector<uint8_t> pixels(CloudSide * CloudSide);
    auto lump = [](int x, int y, int cells) {
        uint32_t h = uint32_t(x % cells) * 374761393u + uint32_t(y % cells) * 668265263u + uint32_t(cells) * 97u;
        h = (h ^ (h >> 13)) * 1274126177u;
        return float((h ^ (h >> 16)) & 0xFFFF) / 65535;
    };
    auto noise = [&](float x, float y, int cells) {
        x *= float(cells);
        y *= float(cells);
        const int i = int(x), j = int(y);
        float u = x - float(i), v = y - float(j);
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        return Lerp(Lerp(lump(i, j, cells), lump(i + 1, j, cells), u),
                    Lerp(lump(i, j + 1, cells), lump(i + 1, j + 1, cells), u), v);
    };
    for (int y = 0; y < CloudSide; y++)
        for (int x = 0; x < CloudSide; x++) {
            const float u = float(x) / CloudSide, v = float(y) / CloudSide;
            pixels[size_t(y * CloudSide + x)] = uint8_t((noise(u, v, 8) * 0.65f + noise(u, v, 18) * 0.35f) * 255);
        }
    return pixels;
}

bool Sees(uint32_t layers, uint8_t layer) {
    return layers >> layer & 1;
}
}  // namespace

Painter::Painter() {
    glGenBuffers(1, &sceneBuffer);
    glGenVertexArrays(1, &emptyArray);
    glGenVertexArrays(1, &markArray);
    const std::vector<uint8_t> clouds = MakeClouds();
    cloudMap = MakePicture(CloudSide, CloudSide, clouds.data(), true, true, GL_R8, GL_RED);
    ready.SetClouds(clouds, CloudSide);
    const uint8_t white[] = {255, 255, 255, 255};
    whitePicture = MakePicture(1, 1, white, false, true, GL_RGBA8, GL_RGBA);
}

Painter::~Painter() {
    for (auto& [texture, id] : pictures) glDeleteTextures(1, &id);
    glDeleteBuffers(1, &sceneBuffer);
    glDeleteVertexArrays(1, &emptyArray);
    glDeleteVertexArrays(1, &markArray);
    glDeleteTextures(1, &cloudMap);
    glDeleteTextures(1, &whitePicture);
}

void Painter::Paint(const Frame& newFrame, const QualityStep& newQuality, Target* screen) {
    frame = &newFrame;
    quality = newQuality;
    cost = {};
    switches = Text("#define SHADOW_TAPS ", quality.shadowTaps, '\n');
    if (quality.lightPerPixel) switches += "#define PIXEL_LIGHT\n";
    if (quality.grain) switches += "#define GRAIN\n";
    glFrontFace(GL_CW);  // a left-handed space seen through the usual screen
    glDisable(GL_DITHER);
    ForgetUnused();
    RunBlits();
    crowd.Begin(newFrame);
    for (const CameraView& camera : newFrame.cameras) PaintCamera(camera, screen);
}

void Painter::PaintCamera(const CameraView& camera, Target* screen) {
    Canvas canvas{screen, frame->width, frame->height};
    if (camera.target) {
        Target& own = TargetOf(camera.target);
        canvas = {&own, own.width, own.height};
    }
    const int wide = std::max(1, int(float(canvas.width) * (camera.viewport.z - camera.viewport.x) + 0.5f));
    const int high = std::max(1, int(float(canvas.height) * (camera.viewport.w - camera.viewport.y) + 0.5f));
    const float scale = camera.target ? std::max(quality.resolution, 1.0f) : quality.resolution;
    const int width = std::max(1, int(float(wide) * scale)), height = std::max(1, int(float(high) * scale));

    Facing facing;
    facing.viewProjection = camera.Projection(float(wide) / float(high)) * camera.View();
    facing.eye = camera.position;
    facing.right = camera.rotation * Right;
    facing.up = camera.rotation * Up;
    facing.forward = camera.rotation * Forward;
    facing.orthographic = camera.orthographicHeight > 0;

    const float tangent = std::tan(Radians(camera.fieldOfView) / 2);
    crowd.Look(*frame, {facing.viewProjection, camera.position, camera.layers, 0.5f / tangent, quality.triangles,
                        quality.lightPerPixel});
    cost.figures += crowd.FiguresInView();

    const bool opaque = camera.clears && camera.background.a >= 1;
    view.Make(width, height, opaque ? GL_R11F_G11F_B10F : GL_RGBA16F,
              crowd.Marked().empty() ? Target::Depth::Own : Target::Depth::WithStencil);
    FillScene(camera, facing, width, height);
    if (camera.shadows) PaintShadows();
    view.Bind();
    glDepthMask(true);
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    const Vec4 back = camera.clears ? Linear(camera.background) : Vec4(0);
    glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    if (camera.silhouettes) {
        PaintSilhouettes(camera);
    } else {
        PaintFigures(Crowd::Part::Ground);
        PaintMarks(camera.layers);
        PaintFigures(Crowd::Part::Figures);
        if (quality.outlineHulls) PaintOutlines();
        PaintOwnOutlines();
        PaintSurfaces(camera.layers);
        PaintSprites(camera.layers, facing);
        PaintPlates(camera, facing, canvas, false);
        if (quality.bloom) PaintGlow();
    }
    Develop(camera, canvas);
    PaintPlates(camera, facing, canvas, true);
}

void Painter::FillScene(const CameraView& camera, const Facing& facing, int width, int height) {
    const Atmosphere& air = frame->atmosphere;
    scene.viewProjection = facing.viewProjection;
    scene.fromScreen = glm::inverse(facing.viewProjection);
    scene.eye = camera.position;
    scene.pixelAngle = 2 * std::tan(Radians(camera.fieldOfView) / 2) / float(height);
    scene.sunFrom = Normalize(air.sunFrom);
    scene.sun = air.sun;
    scene.sky = air.sky;
    scene.floorLight = air.floor;
    scene.rim = air.rim;
    scene.fog = air.fog;
    scene.fogStart = air.fogStart;
    scene.fogScale = 1 / std::max(air.fogEnd - air.fogStart, 0.01f);
    scene.fogDensity = air.fogEnd > air.fogStart ? 1 : 0;

    const int texels = camera.shadows ? quality.shadowSize : 0;
    const SunMap map = MapFor(scene.fromScreen, scene.sunFrom, texels);
    constexpr float SoftEdge = 0.05f;  // metres
    scene.toSun = map.toMap;
    scene.mapSize = map.size;
    scene.shadowDarkness = texels ? air.shadows : 0;
    scene.shadowTexel = 1 / float(std::max(texels, 1));
    scene.shadowSoftness = SoftEdge / map.size * float(texels);

    constexpr float CloudSpeed = 0.004f;
    scene.cloudDarkness = air.clouds;
    scene.cloudScale = map.size / CloudRepeat;
    scene.cloudOffset = map.corner / CloudRepeat + frame->time * CloudSpeed;
    scene.heart = Vec2(TransformPoint(map.toMap, air.heart));

    scene.clock = {frame->unscaledTime, frame->time};
    scene.screen = Vec4(width, height, 1 / float(width), 1 / float(height));
    const int lamps = std::min(int(frame->lights.size()), SceneValues::MostLamps);
    scene.lampCount = float(lamps);
    for (int i = 0; i < lamps; i++) {
        const PointLight& lamp = frame->lights[size_t(i)];
        scene.lampPlace[i] = Vec4(lamp.position, std::max(lamp.reach, 0.01f));
        scene.lampLight[i] = Vec4(lamp.light, 0);
    }
    glBindBuffer(GL_UNIFORM_BUFFER, sceneBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof scene, &scene, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, sceneBuffer);
}

void Painter::PaintShadows() {
    shadowMap.Make(std::max(quality.shadowSize, 1), std::max(quality.shadowSize, 1), GL_NONE, Target::Depth::Only);
    if (!quality.shadowSize || frame->atmosphere.shadows <= 0) return;
    shadowMap.Bind();
    glEnable(GL_DEPTH_TEST);
    glDepthMask(true);
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_CULL_FACE);
    glDisable(GL_BLEND);
    glClear(GL_DEPTH_BUFFER_BIT);
    if (!quality.lightPerPixel) return PaintReady(Crowd::Part::Shadows);
    for (const Crowd::Batch& batch : crowd.Batches(Crowd::Part::Shadows)) {
        Program& program = shaders.Get("shadow", "empty", batch.model->poses ? "#define BONES 2\n" : "");
        program.Use();
        crowd.Draw(batch, program);
        Count(batch.model->levels[size_t(batch.level)].triangles * batch.count);
    }
}

void Painter::PaintFigures(Crowd::Part part) {
    if (!quality.lightPerPixel && part == Crowd::Part::Figures) return PaintReady(part);
    for (const Crowd::Batch& batch : crowd.Batches(part)) {
        std::string wanted = switches;
        if (batch.model->poses) wanted += "#define BONES 4\n";
        if (batch.enchanted) wanted += "#define ENCHANTED\n";
        Program& program = shaders.Get("figure", "figure", wanted);
        program.Use();
        program.Texture("shadowMap", 0, shadowMap.depth);
        program.Texture("cloudMap", 1, cloudMap);
        crowd.Draw(batch, program);
        Count(batch.model->levels[size_t(batch.level)].triangles * batch.count);
    }
}

void Painter::PaintReady(Crowd::Part part) {
    ready.Prepare(crowd, part, scene);
    shaders.Get("ready", part == Crowd::Part::Shadows ? "empty" : "ready").Use();
    Count(ready.Draw());
}

void Painter::PaintOutlines() {
    constexpr float Width = 0.013f;
    glCullFace(GL_FRONT);
    for (const Crowd::Batch& batch : crowd.Batches(Crowd::Part::Figures)) {
        if (!batch.outlined) continue;
        Program& program = shaders.Get("outline", "outline", batch.model->poses ? "#define BONES 4\n" : "");
        program.Use();
        program.Set("width", Width);
        program.Set("lineColor", Vec4(0));
        crowd.Draw(batch, program);
        Count(batch.model->levels[size_t(batch.level)].triangles * batch.count);
    }
    glCullFace(GL_BACK);
}

/// Marks where the figure itself is, then draws it blown up everywhere else.
void Painter::PaintOwnOutlines() {
    if (crowd.Marked().empty()) return;
    glEnable(GL_STENCIL_TEST);
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    for (const auto& [figure, batch] : crowd.Marked()) {
        const OutlineMode mode = figure->outline;
        const bool maskHidden = mode == OutlineMode::All || mode == OutlineMode::Visible || mode == OutlineMode::Hidden;
        const GLenum fill = mode == OutlineMode::Visible                                         ? GL_LEQUAL
                            : mode == OutlineMode::Hidden || mode == OutlineMode::SilhouetteOnly ? GL_GREATER
                                                                                                 : GL_ALWAYS;
        Program& program = shaders.Get("outline", "outline", batch.model->poses ? "#define BONES 4\n" : "");
        program.Use();
        program.Set("lineColor", Vec4(Vec3(Linear(figure->outlineColor)), 1));
        program.Set("width", 0);
        glClear(GL_STENCIL_BUFFER_BIT);
        glColorMask(false, false, false, false);
        glStencilFunc(GL_ALWAYS, 1, 1);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        glDepthFunc(maskHidden ? GL_ALWAYS : GL_LEQUAL);
        crowd.Draw(batch, program);
        glColorMask(true, true, true, true);
        glStencilFunc(GL_NOTEQUAL, 1, 1);
        glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
        glDepthFunc(fill);
        program.Set("width", mode == OutlineMode::SilhouetteOnly ? 0 : figure->outlineWidth);
        crowd.Draw(batch, program);
        Count(2 * batch.model->levels[size_t(batch.level)].triangles);
    }
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    glDepthMask(true);
    glDisable(GL_STENCIL_TEST);
}

void Painter::PaintSilhouettes(const CameraView& camera) {
    for (Crowd::Part part : {Crowd::Part::Ground, Crowd::Part::Figures})
        for (const Crowd::Batch& batch : crowd.Batches(part)) {
            Program& program = shaders.Get("outline", "flat", batch.model->poses ? "#define BONES 2\n" : "");
            program.Use();
            program.Set("silhouette", camera.silhouette);
            crowd.Draw(batch, program);
            Count(batch.model->levels[size_t(batch.level)].triangles * batch.count);
        }
}

void Painter::PaintMarks(uint32_t layers) {
    struct Corner {
        Vec3 at;
        Vec4 place, turn, size, color;
    };
    std::vector<Corner> corners;
    for (const GroundMark& mark : frame->marks) {
        if (!Sees(layers, mark.layer)) continue;
        const bool arrow = mark.shape == GroundMark::Shape::Arrow, box = mark.shape == GroundMark::Shape::Box;
        const float sine = std::sin(Radians(mark.yaw)), cosine = std::cos(Radians(mark.yaw));
        const float wide = arrow ? mark.size.x * 1.7f : mark.size.x;
        const float from = arrow ? 0 : box ? -mark.size.y : -mark.size.x, to = arrow || box ? mark.size.y : mark.size.x;
        constexpr int Sides[36] = {0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4,
                                   2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5};
        for (int i : Sides) {
            const float x = i & 1 ? wide : -wide, z = i & 2 ? to : from, y = i & 4 ? mark.height : -mark.height;
            corners.push_back({mark.position + Vec3(x * cosine + z * sine, y, z * cosine - x * sine),
                               Vec4(mark.position, mark.height), Vec4(sine, cosine, float(mark.shape), mark.seed),
                               Vec4(mark.size, mark.angle, Clamp01(mark.fill)), Linear(mark.color)});
        }
    }
    if (corners.empty()) return;
    view.BindColor();
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glCullFace(GL_FRONT);  // the far sides only, so that each pixel is painted once, even from inside
    Program& program = shaders.Get("mark", "mark");
    program.Use();
    program.Texture("depthMap", 0, view.depth);
    glBindVertexArray(markArray);
    markStream.Upload(corners);
    Attribute(0, 3, GL_FLOAT, false, sizeof(Corner), 0);
    for (int i = 0; i < 4; i++) Attribute(1 + i, 4, GL_FLOAT, false, sizeof(Corner), 12 + size_t(i) * 16);
    glDrawArrays(GL_TRIANGLES, 0, GLsizei(corners.size()));
    Count(int(corners.size()) / 3);
    glCullFace(GL_BACK);
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
    view.Bind();
}

void Painter::PaintSurfaces(uint32_t layers) {
    bool begun = false;
    for (const Surface& surface : frame->surfaces) {
        if (!Sees(layers, surface.layer) || surface.material < 0) continue;
        if (surface.material >= int(frame->materials.size())) continue;
        if (!begun) {
            view.BindColor();
            glDisable(GL_DEPTH_TEST);
            glDisable(GL_CULL_FACE);
            glEnable(GL_BLEND);
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
            begun = true;
        }
        const Material& material = frame->materials[size_t(surface.material)];
        Program& program = shaders.Get("surface", material.shader);
        program.Use();
        const MatrixRows rows(surface.matrix);
        program.Set("matrixX", rows.x);
        program.Set("matrixY", rows.y);
        program.Set("matrixZ", rows.z);
        program.Texture("depthMap", 0, view.depth);
        Apply(material, program);
        Count(crowd.DrawPlain(surface.model));
    }
    if (!begun) return;
    glDisable(GL_BLEND);
    glEnable(GL_CULL_FACE);
    glEnable(GL_DEPTH_TEST);
    view.Bind();
}

void Painter::PaintSprites(uint32_t layers, const Facing& facing) {
    sprites.Begin(facing);
    float share = 0;
    float seed = 0;
    for (const Particle& particle : frame->particles) {
        share += quality.particles;
        seed = seed < 100 ? seed + 0.37f : 0;
        if (share < 1 || !Sees(layers, particle.layer)) continue;
        share -= 1;
        sprites.Add(particle, seed);
    }
    for (const Ribbon& ribbon : frame->ribbons)
        if (Sees(layers, ribbon.layer)) sprites.Add(*frame, ribbon);
    for (const DebugLine& line : frame->debugLines) sprites.Add(line);
    if (sprites.Empty()) return;
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    shaders.Get("sprite", "sprite").Use();
    sprites.Draw();
    Count(sprites.Triangles());
    glDisable(GL_BLEND);
    glEnable(GL_CULL_FACE);
    glDepthMask(true);
}

void Painter::PaintPlates(const CameraView& camera, const Facing& facing, const Canvas& canvas, bool inFront) {
    plates.Begin(facing);
    const Vec2 low(camera.viewport), high(camera.viewport.z, camera.viewport.w);
    Mat4 pixels(1);  // to clip space
    pixels[0][0] = 2 / (float(canvas.width) * (high.x - low.x));
    pixels[1][1] = 2 / (float(canvas.height) * (high.y - low.y));
    pixels[3] = Vec4(-(high + low) / (high - low), 0, 1);
    for (const WorldText& text : frame->texts)
        if (text.inFront == inFront && Sees(camera.layers, text.layer)) plates.Add(*frame, text);
    for (const Panel& panel : frame->panels) {
        if ((panel.inFront || !panel.inWorld) != inFront || !Sees(camera.layers, panel.layer)) continue;
        plates.Add(*frame, panel, (panel.inWorld ? facing.viewProjection : pixels) * panel.matrix);
    }
    if (plates.Runs().empty()) return;
    if (inFront) {
        BindCanvas(canvas, camera.viewport);
        glDisable(GL_DEPTH_TEST);
    }
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    plates.Upload();
    const GLuint alphabet = letters.Texture();
    for (const Plates::Run& run : plates.Runs()) {
        const bool own = run.material >= 0 && run.material < int(frame->materials.size());
        const Material* material = own ? &frame->materials[size_t(run.material)] : nullptr;
        Program& program = shaders.Get("plate", material ? material->shader : "plate");
        program.Use();
        const bool textured = run.texture >= 0 && run.texture < int(frame->textures.size());
        const GLuint picture = textured ? PictureOf(frame->textures[size_t(run.texture)]) : whitePicture;
        program.Texture("picture", 0, picture);
        program.Texture("_MainTex", 0, picture);
        program.Texture("letters", 1, alphabet);
        if (material) Apply(*material, program);
        plates.Draw(run);
        Count(run.count / 3);
    }
    glDisable(GL_BLEND);
    glEnable(GL_CULL_FACE);
    glEnable(GL_DEPTH_TEST);
    glDepthMask(true);
}

/// What shines spills over into ever larger and softer pictures, which are then added up again.
void Painter::PaintGlow() {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDepthMask(false);
    // each pass costs a driver without GPU a fixed time: there two wide steps do for five
    const int levels = quality.lightPerPixel ? MostGlows : 2;
    Program& shrink = shaders.Get("screen", "shrink");
    shrink.Use();
    const Target* from = &view;
    for (int i = 0; i < levels; i++) {
        const int smaller = i == 0 || !quality.lightPerPixel ? 4 : 2;
        glow[i].Make(std::max(from->width / smaller, 1), std::max(from->height / smaller, 1), GL_R11F_G11F_B10F,
                     Target::Depth::None);
        glow[i].Bind();
        shrink.Texture("source", 0, from->color);
        shrink.Set("texel", Vec4(1 / float(from->width), 1 / float(from->height), i == 0 ? 1 : 0, 0));
        FillScreen();
        from = &glow[i];
    }
    Program& grow = shaders.Get("screen", "grow");
    grow.Use();
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE);
    for (int i = levels - 1; i > 1; i--) {
        glow[i - 1].Bind();
        Spread(grow, glow[i], 0.8f);
        FillScreen();
    }
    glDisable(GL_BLEND);
    Program& pack = shaders.Get("screen", "pack");
    pack.Use();
    packedGlow.Make(glow[0].width, glow[0].height, GL_RGBA8, Target::Depth::None);
    packedGlow.Bind();
    Spread(pack, glow[1], quality.lightPerPixel ? 0.8f : 1.6f);
    pack.Texture("fine", 1, glow[0].color);
    FillScreen();
}

void Painter::Spread(Program& program, const Target& from, float share) {
    program.Texture("source", 0, from.color);
    program.Set("texel", Vec4(1 / float(from.width), 1 / float(from.height), share, 0));
}

void Painter::Develop(const CameraView& camera, const Canvas& canvas) {
    const bool effects = !camera.effects.empty() && !camera.silhouettes;
    if (effects) {
        steps[0].Make(view.width, view.height, GL_RGBA8, Target::Depth::None);
        steps[0].Bind();
    } else {
        BindCanvas(canvas, camera.viewport);
    }
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    if (!camera.clears && !effects) {
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
    std::string wanted;
    if (quality.bloom) wanted += "#define BLOOM\n";
    if (!quality.outlineHulls) wanted += "#define EDGES\n";
    if (camera.target ? quality.resolution <= 1 : quality.resolution == 1) wanted += "#define SAME_SIZE\n";
    Program& program = camera.silhouettes ? shaders.Get("screen", "copy") : shaders.Get("screen", "develop", wanted);
    program.Use();
    program.Texture("source", 0, view.color);
    program.Texture("_MainTex", 0, view.color);
    program.Texture("bloom", 1, packedGlow.color);
    program.Texture("depthMap", 2, view.depth);
    program.Set("depthRange", Vec2(camera.nearDistance, camera.farDistance));
    FillScreen();
    if (effects) RunEffects(camera, canvas);
    glDisable(GL_BLEND);
}

void Painter::RunEffects(const CameraView& camera, const Canvas& canvas) {
    for (size_t i = 0; i < camera.effects.size(); i++) {
        const bool last = i + 1 == camera.effects.size();
        const Target& from = steps[i & 1];
        if (last) {
            BindCanvas(canvas, camera.viewport);
            if (!camera.clears) glEnable(GL_BLEND);
        } else {
            steps[~i & 1].Make(view.width, view.height, GL_RGBA8, Target::Depth::None);
            steps[~i & 1].Bind();
        }
        Program& program = shaders.Get("screen", camera.effects[i].shader);
        program.Use();
        Apply(camera.effects[i], program);
        program.Texture("_MainTex", 0, from.color);
        FillScreen();
    }
}

void Painter::RunBlits() {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_BLEND);
    for (const Blit& blit : frame->blits) {
        if (!blit.target) continue;
        TargetOf(blit.target).Bind();
        Program& program = shaders.Get("screen", blit.material.shader);
        program.Use();
        Apply(blit.material, program);
        FillScreen();
    }
}

Target& Painter::TargetOf(const TexturePointer& texture) {
    std::unique_ptr<Target>& target = renderTextures[texture];
    if (!target) {
        target = std::make_unique<Target>();
        target->Make(std::max(texture->width, 1), std::max(texture->height, 1), GL_RGBA8, Target::Depth::None);
        target->Bind();
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    return *target;
}

GLuint Painter::PictureOf(const TexturePointer& texture) {
    if (!texture) return whitePicture;
    const size_t bytes = size_t(std::max(texture->width, 0)) * size_t(std::max(texture->height, 0)) * 4;
    if (texture->pixels.empty() || texture->pixels.size() < bytes) return TargetOf(texture).color;
    GLuint& id = pictures[texture];
    if (!id)
        id = MakePicture(texture->width, texture->height, texture->pixels.data(), texture->smooth, texture->repeats,
                         GL_RGBA8, GL_RGBA);
    return id;
}

void Painter::Apply(const Material& material, Program& program) {
    program.Set("_UnscaledTime", frame->unscaledTime);
    program.Set("_UnscaledTimeGlobal", frame->unscaledTime);
    program.Set("_Time", frame->time);
    for (const Material::Value& value : frame->globals)
        if (!value.numbers.empty()) program.Set(value.name, value.numbers.data(), int(value.numbers.size()));
    for (const Material::Value& value : material.values)
        if (!value.numbers.empty()) program.Set(value.name, value.numbers.data(), int(value.numbers.size()));
    int unit = 3;  // the first ones belong to whoever draws
    for (const Material::Picture& picture : material.pictures)
        program.Texture(picture.name, unit++, PictureOf(picture.texture));
}

void Painter::FillScreen() {
    glBindVertexArray(emptyArray);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    Count(1);
}

void Painter::Count(int triangles) {
    cost.triangles += triangles;
    cost.draws++;
}

void Painter::BindCanvas(const Canvas& canvas, const Vec4& viewport) {
    if (canvas.target)
        canvas.target->Bind();
    else
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    const int left = int(viewport.x * float(canvas.width)), bottom = int(viewport.y * float(canvas.height));
    glViewport(left, bottom, int(viewport.z * float(canvas.width)) - left,
               int(viewport.w * float(canvas.height)) - bottom);
}

/// Frees what belongs to textures that nobody holds any longer.
void Painter::ForgetUnused() {
    std::erase_if(renderTextures, [](const auto& entry) { return entry.first.expired(); });
    std::erase_if(pictures, [](const auto& entry) {
        if (!entry.first.expired()) return false;
        glDeleteTextures(1, &entry.second);
        return true;
    });
}
