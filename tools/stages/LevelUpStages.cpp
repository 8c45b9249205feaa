// The choice after a level-up.
#include "engine/interface/Widgets.h"
#include "game/GameScene.h"
#include "game/build/SkillList.h"
#include "game/build/SkillManager.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/save/SaveGameClass.h"
#include "game/weapons/GameManager.h"
#include "tools/stages/Stage.h"

namespace {
/// A hero with gems, luck and some skills, in the middle of a late wave. Nothing hurts him.
void BeginFight(World& world) {
    constexpr int Wave = 11;
    constexpr float UntilTheyAreThere = 6;
    constexpr std::pair<SkillList, int> Learned[] = {
        {SkillList::PowerShot, 3}, {SkillList::StandingStill, 2}, {SkillList::PickEmUp, 1}};
    GameScene::BeginGame(world, Wave);
    SaveGameClass& save = Saved();
    save.progression_Run_Counter = 1;
    save.currentDiamond = 136;
    save.leftHand_EquippedGuns = {ProjectileType::Rocket, ProjectileType::None};
    save.rightHand_EquippedGuns = {ProjectileType::SMG, ProjectileType::None};
    GameManager::Instance()->SetUpActiveGuns();
    for (const auto& [skill, level] : Learned) {
        save.FindSkill(skill)->unlocked = true;
        SkillManager::Instance()->ApplySkillToLevel(skill, level);
    }
    auto& stats = *PlayerStatsManager::Instance();
    stats.current_Character_Level = 7;
    stats.ModifySpecificStat(StatType::Luck, 100);
    PlayerHealth::Instance()->isInvincibleForever = true;
    world.Simulate(UntilTheyAreThere);
}

void Press(World& world, const char* button) {
    world.scene.FindByName(button)->FindInParents<Button>()->onClick();
    world.Simulate(1);
}
}  // namespace

STAGE(levelup, "the hero gains two levels at once; say cards, boost, info or hero for what is open then") {
    BeginFight(world);
    for (int i = 0; i < 2; i++) EventManager::TriggerEvent(EventName::onCharacterLevelUp);
    if (words.empty()) return;
    world.Simulate(2.5f);
    if (words[0] == "boost") Press(world, "Pick 'Em Up");
    if (words[0] == "info") Press(world, "Info");
    if (words[0] == "hero") Press(world, "?");
}
