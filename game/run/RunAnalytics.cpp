#include "game/run/RunAnalytics.h"

#include <cctype>

#include "game/core/EventManager.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"
#include "game/run/ResumeUnfinishGameHandler.h"
#include "game/save/SaveGameClass.h"
#include "game/services/AnalyticsManager.h"
#include "game/weapons/GameDataContainer.h"
#include "game/weapons/GameManager.h"

namespace {
constexpr float Settling = 2;  // seconds until the numbers are those of the run

/// The run's progress, unless weapons are only tried out.
SaveGameClass* Progress() {
    return GameManager::Instance()->isTrainingRoom ? nullptr : &Saved();
}

std::string FormattedChapterName() {
    std::string name = ChapterController::Instance()->Config().chapterName;
    std::erase(name, ' ');
    for (char& letter : name) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return name;
}

std::string BuildStartingWeaponId(const SaveGameClass& save) {
    const ProjectileType held = save.leftHand_EquippedGuns[0];
    const ProjectileType weapon = held == ProjectileType::None ? ProjectileType::Pistol : held;
    const auto* texts = GameDataContainer::Instance()->GetWeaponData(weapon);
    if (!texts) return "null_null_null";
    std::string name = texts->WeaponName;
    std::erase(name, ' ');
    return Text(int(weapon), "_", save.leftHand_Tiers[0] + 1, "_", name);
}
}  // namespace

void RunAnalytics::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onGamePlayReady, {this, &RunAnalytics::BeginRun});
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &RunAnalytics::BeginWave});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &RunAnalytics::StopAllRoutines});
}

void RunAnalytics::BeginRun() {
    SaveGameClass* save = Progress();
    if (!save) return;
    const int chapters = int(ChapterController::Instance()->chapterConfigs.size());
    const std::string key = Text(FormattedChapterName(), "_", save->currentChapter_NoLoop);
    ChapterTrackingData& known = save->chapterTrackingData[key];
    if (known.chapter_id.empty()) known = {key, save->currentChapter_NoLoop / chapters + 1};
    currentChapterID = known.cycle;
    if (!ResumeUnfinishGameHandler::IsResumed()) After(Settling, [this] { LogChapterStart(); });
}

void RunAnalytics::BeginWave() {
    if (Progress()) After(Settling, [this] { LogWaveStart(); });
}

std::string RunAnalytics::BuildChapterId() const {
    return Text(FormattedChapterName(), "_", currentChapterID);
}

void RunAnalytics::LogChapterStart() const {
    const SaveGameClass& save = *Progress();
    AnalyticsManager::LogEvent("chapter_start", {{"chapter_id", BuildChapterId()},
                                                 {"player_level", Text(save.playerLevel)},
                                                 {"power_normal", Text(save.boughtUpgrades.size())},
                                                 {"power_special", Text(save.boughtUpgrades_special.size())},
                                                 {"starting_weapon", BuildStartingWeaponId(save)},
                                                 {"guid", save.lastChapterGuid}});
}

void RunAnalytics::LogWaveStart() const {
    const auto& run = *ChapterController::Instance();
    if (run.isEventPlaying) return;
    const SaveGameClass& save = *Progress();
    const PlayerHealth& hero = *PlayerHealth::Instance();
    const auto& stats = *PlayerStatsManager::Instance();
    const float damage = stats.GetStat(StatType::Damage) * 100 * stats.damageIncrease_Multiplier;
    AnalyticsManager::LogEvent("wave_start", {{"wave_id", Text(run.currentWave)},
                                              {"chapter_id", BuildChapterId()},
                                              {"chapter_guid", save.lastChapterGuid},
                                              {"stats_maxhp", Text(hero.maxHP)},
                                              {"stats_maxshield", Text(hero.currentMaxShield)},
                                              {"stats_damage", Text(Truncate(damage))},
                                              {"stats_critdamage", Text(stats.GetStat(StatType::CritDamage) * 100)},
                                              {"stats_critchance", Text(stats.GetStat(StatType::CritChance) * 10)},
                                              {"attribute_hp", Text(hero.currentHP)},
                                              {"attribute_shield", Text(hero.currentShield)},
                                              {"currencies_gem", Text(save.currentDiamond)},
                                              {"currencies_coin", Text(save.currentGold)},
                                              {"currencies_material", Text(Truncate(save.currentMaterial))}});
}

void RunAnalytics::LogEvent_WaveFinish(bool isWonThisWave) const {
    const SaveGameClass* save = Progress();
    if (!save) return;
    const auto& run = *ChapterController::Instance();
    AnalyticsManager::LogEvent("wave_finish", {{"wave_id", Text(run.currentWave)},
                                               {"chapter_id", BuildChapterId()},
                                               {"chapter_guid", save->lastChapterGuid},
                                               {"dps", "0"},
                                               {"duration", Text(Truncate(run.highestWaveDuration))},
                                               {"result", isWonThisWave ? "win" : "lose"}});
}
