/*
 * Turns an object and its model into what a frame draws. Show takes one of two ways: with a shader
 * of its own it adds a surface and a material, otherwise a figure with its look, its overlays and,
 * if there is an Animator, its pose. Both refer to materials or bones by their index in the frame,
 * so the index is taken before the entries are appended.
 */
#include "engine/visuals/ModelRenderer.h"

#include "engine/animation/Animator.h"
#include "engine/assets/ModelLibrary.h"

void ModelRenderer::SetModel(const std::string& modelName) {
    model = ModelLibrary::Shared().Find(modelName);
}

Bounds ModelRenderer::WorldBounds() const {
    if (!model) return {transform.Position(), Zero};
    Bounds bounds{transform.ToWorld(model->bounds.center), Zero};
    // The bits of the number pick the signs: 5 gives (1, -1, 1). All eight corners are needed,
    // since in a turned box any of them may reach farthest.
    for (int corner = 0; corner < 8; corner++) {
        const Vec3 side(corner & 1 ? 1 : -1, corner & 2 ? 1 : -1, corner & 4 ? 1 : -1);
        bounds.Include(transform.ToWorld(model->bounds.center + model->bounds.extents * side));
    }
    return bounds;
}

void ModelRenderer::Pose(Animator& animator, Figure& figure, Frame& frame) {
    // Either bones or clips are filled in, so the figure keeps its defaults for the other way.
    if (animator.NeedsBones()) {
        figure.firstBone = int(frame.bones.size());
        animator.AddBones(frame.bones);
        return;
    }
    const ClipBlend clips = animator.Clips();
    figure.clip = clips.clip;
    figure.time = clips.time;
    figure.nextClip = clips.nextClip;
    figure.nextTime = clips.nextTime;
    figure.blend = clips.blend;
}

Mat4 ModelRenderer::Matrix() const {
    return ::Pose(transform.ToWorld(offset), transform.Rotation(), transform.Scale() * stretch);
}

void ModelRenderer::Show(Frame& frame) const {
    if (!material.shader.empty()) {
        frame.surfaces.push_back({model, Matrix(), uint8_t(object.Layer()), int(frame.materials.size())});
        frame.materials.push_back(material);
        return;
    }
    if (!model) return;
    Figure& figure = frame.figures.emplace_back();
    figure.model = model;
    figure.matrix = Matrix();
    figure.layer = uint8_t(object.Layer());
    figure.castsShadow = castsShadow;
    figure.ground = isGround;
    figure.outside = isOutside;
    figure.isGhost = isGhost;
    figure.outline = outline;
    figure.outlineColor = outlineColor;
    figure.outlineWidth = outlineWidth;
    figure.look = look;
    figure.firstOverlay = int(frame.materials.size());
    for (const Material& overlay : overlays) {
        // Skipped and not counted, so a figure's overlays lie side by side from firstOverlay on.
        if (overlay.shader.empty()) continue;
        frame.materials.push_back(overlay);
        figure.overlays++;
    }
    if (Animator* animator = Get<Animator>()) Pose(*animator, figure, frame);
}
