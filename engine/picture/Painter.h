#pragma once
#include <map>
#include <memory>
#include <vector>

#include "engine/picture/Crowd.h"
#include "engine/picture/Plates.h"
#include "engine/picture/Quality.h"
#include "engine/picture/ReadyCrowd.h"
#include "engine/picture/ShaderLibrary.h"
#include "engine/picture/Sprites.h"

/// Draws one Frame with OpenGL ES; lives on the renderer's thread.
class Painter {
public:
    struct Cost {
        int triangles = 0, draws = 0, figures = 0;
    };

    Painter();
    ~Painter();

    /// Into `screen`, or into the window if that is missing.
    void Paint(const Frame& frame, const QualityStep& quality, Target* screen);
    const Cost& LastCost() const { return cost; }

private:
    /// Where a camera's finished picture goes.
    struct Canvas {
        Target* target;  // none: the window
        int width, height;
    };

    static constexpr int MostGlows = 5;

    ShaderLibrary shaders;
    ModelStore models;
    Crowd crowd{models};
    ReadyCrowd ready;
    SceneValues scene{};
    Sprites sprites;
    GlyphAtlas letters;
    Plates plates{letters};
    Target shadowMap, view, glow[MostGlows], packedGlow, steps[2];
    std::map<std::weak_ptr<const ::Texture>, std::unique_ptr<Target>, std::owner_less<>> renderTextures;
    std::map<std::weak_ptr<const ::Texture>, GLuint, std::owner_less<>> pictures;
    GLuint sceneBuffer = 0, cloudMap = 0, emptyArray = 0, markArray = 0, whitePicture = 0;
    Stream markStream;
    Cost cost;

    const Frame* frame = nullptr;
    QualityStep quality{};
    std::string switches;  // that this quality sets in the figures' shaders

    void PaintCamera(const CameraView& camera, Target* screen);
    void FillScene(const CameraView& camera, const Facing& facing, int width, int height);
    void PaintShadows();
    void PaintFigures(Crowd::Part part);
    void PaintReady(Crowd::Part part);
    void PaintOutlines();
    void PaintOwnOutlines();
    void PaintSilhouettes(const CameraView& camera);
    void PaintMarks(uint32_t layers);
    void PaintSurfaces(uint32_t layers);
    void PaintSprites(uint32_t layers, const Facing& facing);
    void PaintPlates(const CameraView& camera, const Facing& facing, const Canvas& canvas, bool inFront);
    void PaintGlow();
    static void Spread(Program& program, const Target& from, float share);
    void Develop(const CameraView& camera, const Canvas& canvas);
    void RunEffects(const CameraView& camera, const Canvas& canvas);
    void RunBlits();

    Target& TargetOf(const TexturePointer& texture);
    GLuint PictureOf(const TexturePointer& texture);
    void Apply(const Material& material, Program& program);
    void FillScreen();
    void Count(int triangles);
    void BindCanvas(const Canvas& canvas, const Vec4& viewport);
    void ForgetUnused();
};
