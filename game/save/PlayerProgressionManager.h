#pragma once
#include "game/core/Singleton.h"

class Burst;
class Label;
class Plate;

/// Turns lifetime experience into the account's level, and fills the home screen's bar through every level gained.
class PlayerProgressionManager : public Singleton<PlayerProgressionManager> {
public:
    static constexpr int expStep = 25;

    // The home screen's bar; CreateExperienceBar sets it.
    Ref<Plate> expFillBar;
    Ref<Label> playerLevel_Txt;
    Ref<Label> expPercentage;  // "42.5%"
    Ref<Burst> expCollected_ParticleIMG, goldCollected_ParticleIMG, diamondCollected_ParticleIMG;

    int lastPlayerLevel = 1;  // that the bar has shown

    /// Back home after a run: takes the new level from the experience, tells everyone, and animates the bar.
    void CalculateAndConvertEXPToPlayerLevel();
    /// Shows the saved level as it is.
    void ResetProgressionSnapshot();
    /// How far the player is from the saved level to the next, 0 to 1.
    float GetLevelProgressRatio() const;

    static int GetTotalExpForLevel(int level);
    /// The highest level that this much experience reaches; 0 below the first.
    static int GetLevelForExp(float exp);

private:
    Routine AnimateExpBarMultipleLevels(int levelsGained);
    Routine AnimateFillTo(float target);
    void ShowFill(float fill);
};
