#pragma once
#include "engine/scene/Object.h"

/// One kind of special event, such as rising lava. The controller begins it; it ends by itself, with its wave or with
/// the run, and takes back all that it changed.
class SpecialEvent : public Component {
public:
    virtual void Begin() = 0;
    /// From whatever it is doing.
    virtual void End() = 0;
};
