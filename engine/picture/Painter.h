#pragma once
#include <string>

#include "engine/picture/Crowd.h"
#include "engine/picture/Darkroom.h"
#include "engine/picture/GroundMap.h"
#include "engine/picture/Marks.h"
#include "engine/picture/Outlines.h"
#include "engine/picture/Plates.h"
#include "engine/picture/ReadyCrowd.h"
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
    Cost LastCost() const;
    bool IsWaitingForShaders() const { return shaders.IsBusy(); }
    /// Makes one of the models ready before it is seen; false if all are.
    bool TakeNext(std::span<const Model* const> all) { return models.TakeNext(all); }

private:
    ShaderLibrary shaders;
    Materials materials{shaders};
    ModelStore models;
    Crowd crowd{models};
    Outlines outlines{shaders, crowd};
    ReadyCrowd ready;
    Marks marks;
    Sprites sprites;
    GlyphAtlas letters;
    Plates plates{letters};
    Darkroom darkroom{shaders, materials};
    Target shadowMap, view;
    GroundMap ground;
    Target still;  // of the camera whose view stands still
    bool isStill = false;
    GLuint sceneBuffer = 0, cloudMap = 0;
    int figuresInView = 0;

    const Frame* frame = nullptr;
    QualityStep quality{};
    std::string switches;  // that this quality sets in the figures' shaders
    SceneValues scene{};

    void TakePortraits(const Frame& newFrame, const QualityStep& newQuality, int atMost);
    void RunBlits();
    void PaintCamera(const CameraView& camera, Target* screen);
    void SetScene(const CameraView& camera, const Facing& facing, const Vec2& pixels, int shadowSize);
    bool SeesWorld(const CameraView& camera) const;
    void PaintWorld(const CameraView& camera, const Facing& facing, const Vec2& size);
    void PaintStill(const CameraView& camera, const Facing& facing, const Vec2& size, const PictureCanvas& canvas);
    void PaintShadows();
    void PaintFigures(Crowd::Part part);
    void PaintOverlays();
    void PaintReady(const char* shader);
    void PaintShapes(const CameraView& camera, const Facing& facing, const Vec2& size, const PictureCanvas& canvas);
    void PaintMarks(const CameraView& camera, GLuint depth);
    void PaintSurfaces(const CameraView& camera);
    Vec4 ClearingSeen(const Facing& facing) const;
    void PaintSprites(const CameraView& camera, const Facing& facing);
    /// From Frame::textures; white if there is none.
    GLuint Picture(int texture);
    void PaintPlates(const CameraView& camera, const Facing& facing, const PictureCanvas& canvas, bool inFront);
};
