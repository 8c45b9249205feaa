#pragma once
#include "engine/core/NamedEnum.h"
#include "engine/scene/Object.h"

NAMED_ENUM(BloodColorType, Default, Red, Green, DarkGreen, Black, DarkPink)

/// Gives a stain on the ground the colour of whoever left it.
class BloodDecalController : public Component {
public:
    void SetBloodColorType(BloodColorType type);
    static Color ColorOf(BloodColorType type);
    /// A stain on the ground that dries up after a while.
    static void Leave(const Vec3& ground, float size, BloodColorType type);
};
