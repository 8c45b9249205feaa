#pragma once
#include <string>

#include "engine/visuals/Visual.h"

class Animator;

/// Shows a baked model at its object's pose; an Animator on the same object moves it. With a material and no model it
/// is a flat square of one metre.
class ModelRenderer : public Visual {
public:
    const Model* model = nullptr;
    Look look;  // this renderer's own colours, flash, ice ...
    OutlineMode outline = OutlineMode::Thin;
    Color outlineColor{0, 0, 0, 1};
    float outlineWidth = 0.08f;
    bool castsShadow = true;
    bool isGround = false;           // lies under all markers, without an outline
    bool isOutside = false;          // snow settles on it, as on the ground
    bool isGhost = false;            // only the light over its clay is seen
    Vec3 offset{0};                  // of the model from its object
    Vec3 stretch{1};                 // squash and stretch, on top of the object's scale
    std::vector<Material> overlays;  // light that lies over the clay; one without a shader is an empty place
    Material material;  // a shader of its own instead of the clay's, if it names one; seen in the rest pose

    ModelRenderer() = default;
    explicit ModelRenderer(const std::string& modelName) { SetModel(modelName); }

    void SetModel(const std::string& modelName);
    Bounds WorldBounds() const;
    void Show(Frame& frame) const override;

private:
    Mat4 Matrix() const;
    static void Pose(Animator& animator, Figure& figure, Frame& frame);
};
