#pragma once
#include "game/core/Singleton.h"

class CameraDepthCapture;

/// Has the depth picture taken as long as somebody needs it.
class EnableCameraDepth : public Singleton<EnableCameraDepth> {
public:
    bool IsDepthEnabled() const;
    void RequestDepth();
    void ReleaseDepth();
    /// On, whoever needs it.
    void ActivateDepth();
    void DeactivateDepth();
    void ToggleDepth();
    int Users() const { return depthUsers; }

    void OnCreate() override;

private:
    CameraDepthCapture* cam = nullptr;  // on the same object
    int depthUsers = 0;
};
