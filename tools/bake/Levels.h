#pragma once
#include <vector>

#include "tools/bake/ClayMesh.h"

/// How much a level of detail may cost, and how far its surface may stray.
struct LevelBudget {
    int triangles = 0;
    float error = 0;   // metres
    float hidden = 0;  // clay that lies deeper than this under other clay is left out
    bool far = false;  // of lumps for near and far, which ones it shows
};

/// Simplifies lump by lump, so that colours keep their borders: all of them by the same error, as small as the
/// budget allows.
ModelLevel MakeLevel(const std::vector<Lump>& lumps, const std::vector<ClayMesh>& meshes, const LevelBudget& budget);

/// One coarse skin around everything, to cast a shadow.
ModelLevel MakeShadowLevel(const std::vector<Lump>& lumps, int triangles);
