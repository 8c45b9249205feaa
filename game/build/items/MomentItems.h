#pragma once
#include "engine/time/Routine.h"
#include "game/build/items/WatchfulItem.h"

// Items that bring something on top while the hero is in a special position: high up, at rest, or in need.

/// For the time that he spends on what one can climb.
class HighGroundItem : public WatchfulItem {
protected:
    virtual void Rise() = 0;
    virtual void Descend() = 0;
    void End() override;

private:
    void Begin() override;
};

class EyeOfDeadItem : public HighGroundItem {
    RoutineHandle landing;

    void Rise() override;
    void Descend() override;
    void End() override;
    Routine WaitToLandAndShowText();
};

/// Looks farther with each second up there.
class MilitaryBinocularItem : public HighGroundItem {
    RoutineHandle rangeBonusCoroutine;

    void Rise() override;
    void Descend() override;
    void End() override;
    Routine RangeBonusRoutine();
    void SetRange(int steps);
};

/// For those who don't move.
class HardLineHelmetItem : public WatchfulItem {
    void Begin() override;
    void End() override;
    void Rest();
    void Move();
};

/// A hard hit makes the hero tough for a while.
class UndertakerItem : public WatchfulItem {
    RoutineHandle armorBuff;

    void Begin() override;
    void End() override;
    void GainArmor();
    Routine ArmorBuffRoutine();
};

/// The more health he misses, the harder his shell.
class TurtleArmorItem : public WatchfulItem {
    void Begin() override;
    void Recount() override;
    void End() override;
    void Recalculate(float currentHP);
};
