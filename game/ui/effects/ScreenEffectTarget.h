#pragma once
#include "engine/scene/Object.h"

/// Turns the strength of a full-screen effect, from 0 to 1, into something that is seen or heard. Its object is on only
/// while there is some.
class ScreenEffectTarget : public Component {
public:
    virtual void Apply(float intensity) = 0;
};
