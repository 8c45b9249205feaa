#pragma once
#include "engine/interface/Burst.h"

/// Beside a burst: it comes out of the whole element, however large that is.
class VFXRectScaler : public Component {
public:
    float scaleDivider = 100;  // the size of the element that the burst was designed for

    void OnLateUpdate() override { Get<Burst>()->scale = Get<Area>()->Extent() / scaleDivider; }
};
