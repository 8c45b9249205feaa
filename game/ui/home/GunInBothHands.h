#pragma once
#include "engine/scene/Object.h"

class Animator;
class ArmIKHandler;

/// A long gun that lies across its hero's chest. It swings up from below, and his second hand stays on its barrel.
class GunInBothHands : public Component {
public:
    /// A gun with a stock wants both hands. A spear or a bow looks better held high.
    static bool Suits(const Object& gun);

    /// The gun goes with this object from now on, and so does the hold.
    GunInBothHands(Animator& hero, Object& gun);

    void OnLateUpdate() override;

private:
    Ref<Animator> hero;
    Ref<ArmIKHandler> arms;

    Vec3 BeforeHisChest() const;
};
