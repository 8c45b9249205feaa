#pragma once
#include "engine/scene/Object.h"

class EnemyState;

/// Turns the chapter's numbers, the wave's ratios and those of his kind into an enemy's health, damage and speed.
class StatsCalculator : public Component {
public:
    float current_MaxHP_ThisWave = 0;
    float base_Dmg_ThisWave = 0;
    float current_MoveSpeed_ThisWave = 0;

    /// The damage to deal now.
    float current_Dmg_ThisWave() const { return base_Dmg_ThisWave; }
    void GetChapterDataAndCalculateStats();

    void OnEnable() override { GetChapterDataAndCalculateStats(); }
};
