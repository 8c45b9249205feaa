#pragma once
#include "engine/core/NamedEnum.h"
#include "engine/scene/Object.h"

NAMED_ENUM(BloodColorType, Default, Red, Green, DarkGreen, Black, DarkPink)

/// Gives a stain on the ground the colour of whoever left it.
class BloodDecalController : public Component {
public:
    void SetBloodColorType(BloodColorType type);
};
