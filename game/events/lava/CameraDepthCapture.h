#pragma once
#include <vector>

#include "engine/visuals/Visual.h"

/// Keeps a picture of how far away some things are, as the main camera would see them alone: "_CDT" for shaders that
/// have to look behind what is drawn.
class CameraDepthCapture : public Visual {
public:
    int resolutionDownSample = 1;  // the screen's size by this
    float swell = 0;  // metres that things reach farther here than in truth, so that what lies close to them is found

    /// The one that started last.
    static CameraDepthCapture* Current();

    void Add(Object& thing);
    void Remove(const Object& thing);
    /// Forgets all things, and begins a new picture.
    void ResetAll();
    const std::vector<Ref<Object>>& GameObjects() const { return gameObjects; }
    /// For the pictures of a material.
    const TexturePointer& DepthTexture() const { return depthTexture; }

    void OnCreate() override;
    void OnLateUpdate() override;
    void Show(Frame& frame) const override;

private:
    std::vector<Ref<Object>> gameObjects;
    TexturePointer depthTexture;

    void MakeTexture();
    Mat4 Swollen(const Bounds& bounds) const;
};
