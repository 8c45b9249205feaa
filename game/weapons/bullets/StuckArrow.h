#pragma once
#include "engine/scene/Object.h"

/// An arrow that sticks in somebody and goes where he goes, for a while or until he is gone.
class StuckArrow : public Component {
public:
    /// Switched off; the bullet manager's pool builds it.
    static Object& Build();
    void StickIn(const Object& victim);

    void OnLateUpdate() override;

private:
    Ref<const Object> victim;
    Vec3 place{0};  // about the victim
    Quat turn{NoTurn};
};
