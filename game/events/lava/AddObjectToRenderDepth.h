#pragma once
#include "game/events/lava/CameraDepthCapture.h"

/// Shows its object in the depth picture as long as it is switched on.
class AddObjectToRenderDepth : public Component {
public:
    void OnEnable() override {
        if (auto* capture = CameraDepthCapture::Current()) capture->Add(object);
    }
    void OnDisable() override {
        if (auto* capture = CameraDepthCapture::Current()) capture->Remove(object);
    }
};
