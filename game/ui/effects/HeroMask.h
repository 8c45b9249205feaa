#pragma once
#include "engine/cameras/Camera.h"

/// While it is on, a small second picture is taken of the view, in which only the hero is white: an effect that reads
/// it can spare him.
class HeroMask : public Component {
public:
    const TexturePointer& Picture() const { return camera->view.target; }

    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    Ref<Camera> camera;
};
