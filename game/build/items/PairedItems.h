#pragma once
#include <string>

#include "game/build/items/WatchfulItem.h"
#include "game/core/EventManager.h"

/// Counts twice while the hero holds its partner too, whichever of them came first.
class PairedItem : public WatchfulItem {
public:
    struct Bond {
        ItemKind partner;
        EventWith<> joined, parted;  // only the two listen to these
        std::string alone;           // what it says without its partner when a wave begins; the other one is silent
    };

    explicit PairedItem(const Bond& bond) : bond(bond) {}

protected:
    bool isSynergyActive = false;

    void Begin() override;
    void End() override;
    /// Whenever the hero gains or loses all that it brings, once or for the second time.
    virtual void FeelChange() {}

private:
    Bond bond;

    void Join();
    void PartWays();
    void CheckSynergy();
};

/// Heals whenever something about it changes, and when a wave begins.
class WardKnifeItem : public PairedItem {
public:
    using PairedItem::PairedItem;

private:
    void Begin() override;
    void End() override;
    void FeelChange() override { Heal(1); }
    void HealAtStartWave() { Heal(isSynergyActive ? 2 : 1); }
    void Heal(float times) const;
};
