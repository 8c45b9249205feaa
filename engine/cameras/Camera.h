#pragma once
#include "engine/picture/Frame.h"
#include "engine/scene/Object.h"

/// An eye in the scene. What it sees can be asked with no renderer and no window, since much in the game depends on it.
/// View coordinates run from 0 to 1 from the bottom left; their third number is the depth in metres.
class Camera : public Component {
public:
    CameraView view;  // what is drawn, and how; its place and turn are those of the object
    int order = 0;    // higher ones are drawn over lower ones
    float zoom = 0;   // degrees that the main camera's lens is wider than its virtual camera says

    /// The one that shows the fight: on the object "Main Camera" with the tag "MainCamera".
    static Camera* Main();
    static Camera& CreateMain();
    /// Those that are on, the lowest order first.
    static std::span<Camera* const> InOrder();

    void OnEnable() override;
    void OnDisable() override;

    Vec3 WorldToView(const Vec3& point) const;
    Vec3 ViewToWorld(const Vec3& point) const;
    Ray ViewToRay(const Vec2& point) const;
    /// Pixels from the bottom left of the screen, and the depth.
    Vec3 WorldToScreen(const Vec3& point) const;
    Ray ScreenToRay(const Vec2& pixel) const;
    /// Width of the picture by its height.
    float Aspect() const;

    /// `view`, with its place and turn.
    CameraView CurrentView() const;

private:
    /// Metres from the middle of the view to its right and upper edge, at a depth.
    Vec2 HalfSizeAt(float depth) const;
};
