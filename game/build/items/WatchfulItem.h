#pragma once
#include "game/build/ItemBase.h"

/// An item that watches the hero or the fight, from its first copy to its last. Whatever bonus it brings meanwhile is
/// remembered, so that exactly this goes with the last copy.
class WatchfulItem : public ItemBase {
public:
    void ApplyEffect() final;
    void RemoveEffect() final;

protected:
    int copies = 0;

    virtual void Begin() {}    // with the first copy
    virtual void Recount() {}  // whenever there are more or fewer, but some
    virtual void End() {}      // with the last one

    /// How many times `bonusChanges` hold from now on.
    void SetBonus(int times);
    int Bonus() const { return timesGiven; }
    /// What the hero's effects show for this item, if anything.
    void ShowAura(bool status) const;

private:
    int timesGiven = 0;
};
