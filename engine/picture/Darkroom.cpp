#include "engine/picture/Darkroom.h"

#include <algorithm>

void PictureCanvas::Bind(const Vec4& part) const {
    if (target) {
        target->Bind();
    } else {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    }
    const int left = int(part.x * float(width)), bottom = int(part.y * float(height));
    glViewport(left, bottom, int(part.z * float(width)) - left, int(part.w * float(height)) - bottom);
}

void Darkroom::Develop(const CameraView& camera, const Target& light, const QualityStep& quality,
                       const PictureCanvas& canvas) {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDepthMask(false);
    glDisable(GL_BLEND);
    if (quality.bloom && camera.background.a >= 1) CollectGlow(light, !quality.lightPerPixel);
    if (!camera.effects.empty()) {
        Step(0, light).Bind();
        MakePositive(camera, light, quality);
        RunEffects(camera, canvas);
        return;
    }
    canvas.Bind(camera.viewport);
    if (!camera.clears) glEnable(GL_BLEND);
    MakePositive(camera, light, quality);
}

/// What shines spills over into ever larger and softer pictures, which are then added up again.
void Darkroom::CollectGlow(const Target& light, bool inSoftware) {
    // each pass costs a driver without GPU a fixed time: there two wide steps do for five
    const int levels = inSoftware ? 2 : MostGlows;
    const float share = inSoftware ? 1.6f : 0.8f;
    Program& shrink = shaders.Get("screen", "shrink");
    shrink.Use();
    const Target* from = &light;
    for (int i = 0; i < levels; i++) {
        const int smaller = i == 0 || inSoftware ? 4 : 2;
        glows[i].Make(from->width / smaller, from->height / smaller, GL_R11F_G11F_B10F, Target::Depth::None);
        glows[i].Bind();
        shrink.Texture("source", 0, from->color);
        shrink.Set("texel", Vec4(1 / float(from->width), 1 / float(from->height), i == 0 ? 1 : 0, 0));
        Draw::Everywhere();
        from = &glows[i];
    }
    Program& grow = shaders.Get("screen", "grow");
    grow.Use();
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE);
    for (int i = levels - 1; i > 1; i--) {
        glows[i - 1].Bind();
        Spread(grow, glows[i], share);
    }
    glDisable(GL_BLEND);
    Program& pack = shaders.Get("screen", "pack");
    pack.Use();
    glow.Make(glows[0].width, glows[0].height, GL_RGBA8, Target::Depth::None);
    glow.Bind();
    pack.Texture("fine", 1, glows[0].color);
    Spread(pack, glows[1], share);
}

void Darkroom::Spread(Program& program, const Target& from, float share) {
    program.Texture("source", 0, from.color);
    program.Set("texel", Vec4(1 / float(from.width), 1 / float(from.height), share, 0));
    Draw::Everywhere();
}

void Darkroom::MakePositive(const CameraView& camera, const Target& light, const QualityStep& quality) {
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    std::string switches;
    const bool cutOut = camera.background.a < 1;
    if (cutOut) switches += "#define CUT_OUT\n";
    if (quality.bloom && !cutOut) switches += "#define BLOOM\n";
    if (!quality.outlineHulls) switches += "#define EDGES\n";
    if (camera.target ? quality.resolution <= 1 : quality.resolution == 1) switches += "#define SAME_SIZE\n";
    Program& program = shaders.Get("screen", "develop", switches);
    program.Use();
    program.Texture("source", 0, light.color);
    program.Texture("bloom", 1, glow.color);
    program.Texture("depthMap", 2, light.depth);
    Draw::Everywhere();
}

void Darkroom::RunEffects(const CameraView& camera, const PictureCanvas& canvas) {
    const int count = int(camera.effects.size());
    for (int i = 0; i < count; i++) {
        if (i + 1 == count) {
            canvas.Bind(camera.viewport);
            if (!camera.clears) glEnable(GL_BLEND);
        } else {
            Step(i + 1, steps[0]).Bind();
        }
        Program& program = materials.Use(camera.effects[size_t(i)], "screen");
        program.Texture("_MainTex", 0, steps[i & 1].color);
        Draw::Everywhere();
    }
}

/// Two pictures take turns.
Target& Darkroom::Step(int number, const Target& like) {
    Target& step = steps[number & 1];
    step.Make(like.width, like.height, GL_RGBA8, Target::Depth::None);
    return step;
}
