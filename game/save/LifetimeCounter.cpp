#include "game/save/LifetimeCounter.h"

#include "engine/core/Math.h"
#include "game/save/SaveGameClass.h"

int ReadCounter(const SaveGameClass& save, LifetimeCounter counter) {
    switch (counter) {
        case LifetimeCounter::Purchases:
            return save.progression_ItemOrWeaponBought;
        case LifetimeCounter::Sales:
            return save.progression_ItemOrWeaponSold;
        case LifetimeCounter::Merges:
            return save.progression_WeaponMerged;
        case LifetimeCounter::PowerUps:
            return int(save.boughtUpgrades.size());
        case LifetimeCounter::CoinsSpent:
            return save.progression_CoinSpent;
        case LifetimeCounter::GemsSpent:
            return save.progression_GemSpent;
        case LifetimeCounter::Materials:
            return Truncate(save.progression_MaterialCollected);
        case LifetimeCounter::Damage:
            return Truncate(save.progression_DamageDeal);
        case LifetimeCounter::Kills:
            return save.progression_MonsterKilled;
        case LifetimeCounter::Elites:
            return save.progression_EliteKilled;
        case LifetimeCounter::Waves:
            return save.progression_WaveCompleted;
        case LifetimeCounter::Chapters:
            return save.currentChapter_NoLoop;
        case LifetimeCounter::Deaths:
            return save.progression_DieTimes;
        case LifetimeCounter::Runs:
            return save.progression_Run_Counter;
        case LifetimeCounter::LoginDays:
            return save.progression_LoginDayCompleted;
        case LifetimeCounter::PlayerLevel:
            return save.playerLevel;
    }
    return 0;
}
