#pragma once
#include <vector>

#include "engine/visuals/Visual.h"

class AddObjectToRenderDepth;

/// A white-hot seam wherever the lava meets something that stands in it. Where that is, only a depth picture without
/// the lava can tell.
class LavaShore : public Visual {
public:
    void OnEnable() override;
    void OnDisable() override;
    void Show(Frame& frame) const override;

private:
    std::vector<Ref<AddObjectToRenderDepth>> standing;  // in the lava

    Routine FindIslands();
    void MarkAround(const Vec3& place);
    void Mark(Object& thing);
};
