#include "game/run/RunAnalytics.h"

#include <cctype>

#include "game/core/EventManager.h"
#include "game/meta/power/UpgradeTreeManager.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"
#include "game/run/ResumeUnfinishGameHandler.h"
#include "game/save/SaveGameClass.h"
#include "game/services/AnalyticsManager.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/shop/ShopController.h"
#include "game/ui/parts/CarriedWeapons.h"
#include "game/ui/run/GamePlayUIHandler.h"
#include "game/ui/run/RewardMonitorOnRun.h"
#include "game/weapons/GameDataContainer.h"

namespace {
constexpr float Settling = 2;  // seconds until the numbers are those of the run

/// The run's progress, unless weapons are only tried out.
SaveGameClass* Progress() {
    return ChapterController::HasWaves() ? &Saved() : nullptr;
}

std::string WithoutBlanks(std::string text) {
    std::erase(text, ' ');
    return text;
}

std::string FormattedChapterName() {
    std::string name = WithoutBlanks(ChapterController::Instance()->Config().chapterName);
    for (char& letter : name) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return name;
}

constexpr const char *Hero = "tolvane", *NoWeapon = "null_null_null";

/// Kind, tier and name; empty for none.
std::string IdOf(ProjectileType weapon, int tier) {
    const auto* texts = weapon == ProjectileType::None ? nullptr : GameDataContainer::Instance()->GetWeaponData(weapon);
    return texts ? Text(int(weapon), "_", tier + 1, "_", WithoutBlanks(texts->WeaponName)) : "";
}

std::string BuildStartingWeaponId(const SaveGameClass& save) {
    const ProjectileType held = save.leftHand_EquippedGuns[0];
    const std::string id =
        held == ProjectileType::None ? IdOf(ProjectileType::Pistol, 0) : IdOf(held, save.leftHand_Tiers[0]);
    return id.empty() ? NoWeapon : id;
}

std::string BuildLoadoutIds() {
    std::string ids;
    for (const CarriedWeapon& weapon : CarriedWeapons()) {
        ids += Text(ids.empty() ? "" : ",", IdOf(weapon.type, weapon.tier));
    }
    return ids.empty() ? NoWeapon : ids;
}

std::string BuildStartItemId(const SaveGameClass& save) {
    const std::string& id = ShopController::Instance()->startingItem_Id;
    const ItemEntry* item =
        save.numberOfItemGainAtStartGame > 0 ? LoadOutShopGenerator::Instance()->database.FindById(id) : nullptr;
    if (!item) return "null_null_1";
    std::string name = WithoutBlanks(item->DisplayName);
    for (char& letter : name) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return Text(id, "_", name, "_1");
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
    const SaveGameClass& save = Saved();
    const auto& power = *UpgradeTreeManager::Instance();
    AnalyticsManager::LogEvent("chapter_start", {{"chapter_id", BuildChapterId()},
                                                 {"character_id", Hero},
                                                 {"player_level", save.playerLevel},
                                                 {"power_normal", power.NormalNodeBoughtCount},
                                                 {"power_special", power.SpecialNodeBoughtCount},
                                                 {"starting_weapon", BuildStartingWeaponId(save)},
                                                 {"starting_item", BuildStartItemId(save)},
                                                 {"guid", save.lastChapterGuid}});
}

void RunAnalytics::LogEvent_ChapterFinish(bool isWon) const {
    const SaveGameClass* save = Progress();
    const auto* rewards = RewardMonitorOnRun::Instance();
    if (!save || !rewards) return;
    const auto& run = *ChapterController::Instance();
    const auto& stats = *PlayerStatsManager::Instance();
    AnalyticsManager::LogEvent(
        "chapter_finish",
        {{"chapter_id", BuildChapterId()},
         {"character_id", Hero},
         {"result", isWon ? "win" : "lose"},
         {"character_level", stats.current_Character_Level},
         {"weapon", BuildLoadoutIds()},
         {"dps", 0},
         {"monster_kill", GamePlayUIHandler::Instance()->killCounter},
         {"wave_passed", run.currentWave - (isWon ? 0 : 1)},
         {"material_earn", Truncate(stats.current_Total_MaterialGained_FromThisRun)},
         {"gem_earn", Truncate(rewards->diamondEndRunBonus) + Truncate(rewards->totalDiamondCollect_ThisRun)},
         {"coin_earn", Truncate(rewards->goldEndRunBonus) + Truncate(rewards->totalGoldCollect_ThisRun)},
         {"playerxp_earn", Truncate(rewards->totalEXPCollect_ThisRun)},
         {"guid", save->lastChapterGuid},
         {"inventory_coin", save->currentGold},
         {"inventory_gem", save->currentDiamond}});
}

void RunAnalytics::LogWaveStart() const {
    const auto& run = *ChapterController::Instance();
    if (run.isEventPlaying) return;
    const SaveGameClass& save = Saved();
    const PlayerHealth& hero = *PlayerHealth::Instance();
    const auto& stats = *PlayerStatsManager::Instance();
    const float damage = stats.GetStat(StatType::Damage) * 100 * stats.damageIncrease_Multiplier;
    AnalyticsManager::LogEvent("wave_start", {{"wave_id", run.currentWave},
                                              {"chapter_id", BuildChapterId()},
                                              {"chapter_guid", save.lastChapterGuid},
                                              {"stats_maxhp", hero.maxHP},
                                              {"stats_maxshield", hero.currentMaxShield},
                                              {"stats_damage", float(Truncate(damage))},
                                              {"stats_critdamage", stats.GetStat(StatType::CritDamage) * 100},
                                              {"stats_critchance", stats.GetStat(StatType::CritChance) * 10},
                                              {"attribute_hp", hero.currentHP},
                                              {"attribute_shield", hero.currentShield},
                                              {"currencies_gem", save.currentDiamond},
                                              {"currencies_coin", save.currentGold},
                                              {"currencies_material", Truncate(save.currentMaterial)}});
}

void RunAnalytics::LogEvent_WaveFinish(bool isWonThisWave) const {
    const SaveGameClass* save = Progress();
    if (!save) return;
    const auto& run = *ChapterController::Instance();
    AnalyticsManager::LogEvent("wave_finish", {{"wave_id", run.currentWave},
                                               {"chapter_id", BuildChapterId()},
                                               {"chapter_guid", save->lastChapterGuid},
                                               {"dps", 0},
                                               {"duration", Truncate(run.highestWaveDuration)},
                                               {"result", isWonThisWave ? "win" : "lose"}});
}
