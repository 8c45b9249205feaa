#pragma once
#include "engine/visuals/Visual.h"

/// Lava without end: plates of crust drift on what glows. It goes with the hero, tile by tile.
class LavaFloor : public Visual {
public:
    float reveal = 0;  // how hot it is, 0 to 1

    LavaFloor();
    /// Its height in the world.
    float Surface() const;

    void OnLateUpdate() override;
    void Show(Frame& frame) const override;

private:
    const Model *melt, *crust;

    void ShowTile(Frame& frame, const Vec3& place, float time) const;
    void ShowHeat(Frame& frame, const Vec3& place, float time) const;
};
