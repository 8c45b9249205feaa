#pragma once
#include "engine/visuals/Visual.h"

/// The ground around a trigger that nobody leaves during a fight, behind a low fence of light. Where the hero touches
/// it, it flares.
class FightArea : public Visual {
public:
    float radius = 0;  // metres; the fence stands here

    explicit FightArea(const Color& color) : color(color) {}
    static FightArea& Create(const Vec3& place, const Color& color);

    /// Soon to one radius, and then slowly to another, all in so many seconds.
    void Grow(const Vec2& radii, float seconds);
    void Flare(const Vec3& touched);
    /// Shrinks away.
    void Close();

    void OnCreate() override;
    void OnUpdate() override;
    void Show(Frame& frame) const override;

private:
    Color color;
    Vec3 flaresAt{0};
    float flare = 0;  // 1: he touches it now
};
