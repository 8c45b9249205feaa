#include "engine/picture/Outlines.h"

#include "engine/picture/Light.h"

namespace {
constexpr float ThinWidth = 0.013f;  // metres

/// Steps of the depth buffer between a figure and what is so much nearer that it can hide him: what he holds or wears
/// can't.
float OwnThings(const Figure& figure, const CameraView& camera) {
    constexpr float Reach = 1, Steps = 1 << 24;  // metres; from the nearest to the farthest
    return Reach * camera.nearDistance * Steps / LengthSquared(Vec3(figure.matrix[3]) - camera.position);
}
}  // namespace

Program& Outlines::Use(const Crowd::Batch& batch, float width, const Vec4& color) {
    Program& program = shaders.Get("outline", "outline", batch.model->poses ? Crowd::Bending : "");
    program.Use();
    program.Set("width", width);
    program.Set("lineColor", color);
    return program;
}

void Outlines::PaintThin() {
    glCullFace(GL_FRONT);
    for (const Crowd::Batch& batch : crowd.Batches(Crowd::Part::Figures)) {
        if (batch.outlined) crowd.Draw(batch, Use(batch, ThinWidth, Vec4(0)));
    }
    glCullFace(GL_BACK);
}

/// Marks where the figure itself is, then draws it blown up everywhere else.
void Outlines::PaintOwn(const CameraView& camera) {
    if (crowd.Marked().empty()) return;
    glEnable(GL_STENCIL_TEST);
    glClearStencil(0);
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    for (const auto& [figure, batch] : crowd.Marked()) {
        const OutlineMode mode = figure->outline;
        const bool onlyFill = mode == OutlineMode::SilhouetteOnly;
        const bool marksHidden = mode != OutlineMode::AndSilhouette && !onlyFill;
        const bool drawsBehind = mode == OutlineMode::Hidden || onlyFill;
        const Vec4 color(Vec3(Linear(figure->outlineColor)), 1);
        glClear(GL_STENCIL_BUFFER_BIT);
        glColorMask(false, false, false, false);
        glEnable(GL_POLYGON_OFFSET_FILL);
        const float nearer = marksHidden ? 8 : OwnThings(*figure, camera);  // or he would hide parts of his own mark
        glPolygonOffset(-2, -nearer);
        glStencilFunc(GL_ALWAYS, 1, 1);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        glDepthFunc(marksHidden ? GL_ALWAYS : GL_LEQUAL);
        crowd.Draw(batch, Use(batch, 0, color));
        if (onlyFill) crowd.Draw(batch, Use(batch, ThinWidth, color));  // its thin line doesn't hide it
        glDisable(GL_POLYGON_OFFSET_FILL);
        glColorMask(true, true, true, true);
        glStencilFunc(GL_NOTEQUAL, 1, 1);
        glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
        glDepthFunc(mode == OutlineMode::Visible ? GL_LEQUAL : drawsBehind ? GL_GREATER : GL_ALWAYS);
        crowd.Draw(batch, Use(batch, onlyFill ? 0 : figure->outlineWidth, color));
    }
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    glDepthMask(true);
    glDisable(GL_STENCIL_TEST);
}
