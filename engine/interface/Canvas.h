#pragma once
#include "engine/interface/Area.h"

/// The sheet on which a screen of the interface is laid out. It fits a tall phone of 1080 x 1920 units into any window,
/// cutting nothing: a wide window sees more to both sides. One that turns has 1920 x 1080 units there instead, all free
/// of notches, and everything on it is as large as upright. In the world it is a panel of fixed size at its object's
/// pose.
class Canvas : public Component {
public:
    static constexpr Vec2 Phone{1080, 1920};

    int order = 0;       // higher ones lie on top
    bool turns = false;  // with the window
    bool inWorld = false;
    bool facesCamera = true;      // a panel in the world turns towards the viewer
    bool inFront = true;          // of everything in the world, or hidden by what is before it
    float metresPerUnit = 0.01f;  // of a panel in the world
    uint8_t layer = 5;            // which cameras see it
    bool takesKeys = false;       // arrows and gamepad move a focus from button to button, as in a menu
    Ref<Object> lastFocus;        // which has it again once whatever lay above is gone
    Callback<void()> onBack;      // the escape key, while no canvas above wants it
    double enabledAt = 0;         // in real time

    /// A new canvas over the whole screen, switched off, with an Area that everything hangs from.
    static Canvas& Create(const std::string& name, int order = 0);

    /// Those that are on, the lowest first.
    static std::span<Canvas* const> InOrder();

    void GoBack();

    void OnEnable() override;
    void OnDisable() override;
    /// Takes the window's measures; done before each layout.
    void Fit();
    float PixelsPerUnit() const { return pixelsPerUnit; }
    /// Between the canvas's own space, with 0 in its middle, and pixels of the screen.
    Vec2 ToPixel(const Vec2& point) const;
    Vec2 FromPixel(const Vec2& pixel) const;

private:
    float pixelsPerUnit = 1;
};

/// Keeps its area within the part of the screen that no notch or system bar covers.
class SafeArea : public Component {
public:
    void Fit();
};
