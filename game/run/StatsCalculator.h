#pragma once
#include "engine/scene/Object.h"

class EnemyData;
class EnemyState;

/// Turns the chapter's numbers, the wave's ratios and those of his kind into an enemy's health, damage and speed.
class StatsCalculator : public Component {
public:
    // All 0 while he is switched off.
    float rawBaseHP = 0;            // before what the hero's skills add
    float base_MaxHP_ThisWave = 0;  // before what a horde takes away
    float current_MaxHP_ThisWave = 0;
    float base_Dmg_ThisWave = 0;
    float current_MoveSpeed_ThisWave = 0;

    /// The damage to deal now: less in a horde.
    float current_Dmg_ThisWave() const;
    void GetChapterDataAndCalculateStats();
    /// What all the living are built on has changed: they keep their share of health.
    static void RefreshAll();
    /// So many times what his kind has in this wave, whatever the hero's skills add.
    void MultiplyRawHealth(float multiplier);
    /// The living keep their share of health.
    void OnStatsUpgraded();
    void OnHordeStateChanged();

    void OnCreate() override;
    void OnEnable() override { GetChapterDataAndCalculateStats(); }
    void OnDisable() override;

private:
    EnemyData* data = nullptr;
    EnemyState* state = nullptr;

    bool Calculate();
    void CalculateHealth();
    void MultiplyHealth();
    void ApplyScaledHP(float oldMaxHP);
};
