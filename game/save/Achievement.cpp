#include "game/save/Achievement.h"

#include "engine/core/Math.h"
#include "game/save/SaveGameClass.h"
#include "game/ui/UIManager.h"
#include "game/ui/home/UnlockPopupManager.h"
#include "game/weapons/GameDataContainer.h"

namespace {
/// What a notice says of a home feature, and the button that its icon flies to.
struct HomeFeature {
    std::string_view name, description;
    Ref<Object> UIManager::*button = nullptr;
};

constexpr HomeFeature HomeFeatures[] = {
    {"Power Up", "Unlock permanent power upgrades!", &UIManager::powerUpButton},
    {"Divine Power", "Harness the power of the gods!", &UIManager::divinePowerButton},
    {"Daily Login", "Claim daily rewards!", &UIManager::dailyLoginButton},
};
static_assert(std::size(HomeFeatures) == CountOf<FeatureUnlockableType>);

void Notify(UnlockData notice) {
    if (UnlockPopupManager* popups = UnlockPopupManager::Instance()) popups->AddUnlock(std::move(notice));
}

void GiveWeapon(const std::string& id, ProjectileType weapon, SaveGameClass& save) {
    save.availableGamePlayGuns[weapon] = true;
    if (GunUserData* gun = save.FindGun(weapon)) {
        gun->unlocked = true;
        if (gun->hasShowed) return;
    }
    const GameDataContainer* container = GameDataContainer::Instance();
    const WeaponInfoContainer* info = container ? container->GetWeaponData(weapon) : nullptr;
    if (!info) return;
    Notify(
        {.id = id, .name = info->WeaponName, .description = info->WeaponBaseDescription, .icon = info->weaponSprite});
}

void GiveSkill(const std::string& id, SkillList type, SaveGameClass& save) {
    if (SkillData* skill = save.FindSkill(type)) {
        if (skill->hasShowed) return;
        skill->unlocked = true;
    }
    const GameDataContainer* container = GameDataContainer::Instance();
    const Skill* skill = container ? container->GetSkillData(type) : nullptr;
    if (!skill) return;
    const std::string description = skill->levels.empty() ? "" : skill->levels[0].description;
    Notify({.id = id, .name = skill->skill_Name, .description = description, .icon = skill->skill_Sprite});
}

void GiveFeature(const std::string& id, FeatureUnlockableType type, SaveGameClass& save) {
    if (FeatureData* feature = save.FindFeature(type)) {
        if (feature->hasShowed) return;
        feature->unlocked = true;
    }
    const GameDataContainer* container = GameDataContainer::Instance();
    if (!container || !container->unlockableFeature_Dict.contains(type)) return;
    const auto& [name, description, button] = HomeFeatures[size_t(type)];
    const UIManager* screens = UIManager::Instance();
    Notify({.id = id,
            .type = UnlockType::Feature,
            .name = std::string(name),
            .description = std::string(description),
            .icon = container->unlockableFeature_Dict.at(type),
            .targetUI = screens ? screens->*button : nullptr});
}
}  // namespace

Achievement& Achievement::UnlockGun(ProjectileType weapon) {
    unlockGuns.push_back(weapon);
    return *this;
}

Achievement& Achievement::UnlockSkillPoint(SkillList skill) {
    unlockSkills.push_back(skill);
    return *this;
}

Achievement& Achievement::UnlockFeature(FeatureUnlockableType feature) {
    unlockFeatures.push_back(feature);
    return *this;
}

int Achievement::CounterIn(const SaveGameClass& save) const {
    using enum AchievementType;
    switch (type) {
        case Buy10ItemsOrWeapons:
            return save.progression_ItemOrWeaponBought;
        case Deal500kDamage:
        case Deal1mDamage:
        case Deal7_5mDamage:
        case Deal15mDamage:
            return Truncate(save.progression_DamageDeal);
        case Kill250kMonsters:
        case Kill65kMonsters:
            return save.progression_MonsterKilled;
        case Complete50Waves:
        case Complete250Waves:
            return save.progression_WaveCompleted;
        case LoginBonus7Days:
        case LoginBonus3Days:
        case LoginBonus1Days:
            return save.progression_LoginDayCompleted;
        case PlayerReachLevel2:
        case PlayerReachLevel3:
        case PlayerReachLevel5:
        case PlayerReachLevel9:
        case PlayerReachLevel10:
            return save.playerLevel;
        case FirstRun:
        case SecondSession:
        case RunCount2:
        case RunCount3:
        case RunCount4:
        case SessionCount:
            return save.progression_Run_Counter;
    }
    return 0;
}

void Achievement::AddProgress(int value, SaveGameClass& save) {
    if (unlocked && hasShown) return;
    currentValue = value;
    if (!unlocked && value < targetValue) return;
    unlocked = true;
    ApplyRewards(save);
}

void Achievement::ApplyRewards(SaveGameClass& save) const {
    for (const ProjectileType weapon : unlockGuns) GiveWeapon(id, weapon, save);
    for (const SkillList skill : unlockSkills) GiveSkill(id, skill, save);
    for (const FeatureUnlockableType feature : unlockFeatures) GiveFeature(id, feature, save);
}

std::string_view Achievement::GetFeatureName(FeatureUnlockableType feature) {
    return HomeFeatures[size_t(feature)].name;
}

std::vector<Achievement> AchievementDefinitions() {
    using enum AchievementType;
    using Weapon = ProjectileType;
    using Skill = SkillList;
    using Feature = FeatureUnlockableType;
    return {
        Achievement("Buy10ItemsOrWeapon", Buy10ItemsOrWeapons, 10).UnlockGun(Weapon::SMG),
        Achievement("Deal500kDamage", Deal500kDamage, 500'000).UnlockGun(Weapon::ShotGun),
        Achievement("Kill250kMonsters", Kill250kMonsters, 250'000).UnlockGun(Weapon::Rocket),
        Achievement("Deal1MDamage", Deal1mDamage, 1'000'000).UnlockGun(Weapon::Shuriken),
        Achievement("Complete50Waves", Complete50Waves, 50).UnlockGun(Weapon::Axe),
        Achievement("LoginBonus7Days", LoginBonus7Days, 7).UnlockGun(Weapon::Sword),
        Achievement("LoginBonus3Days", LoginBonus3Days, 3).UnlockGun(Weapon::Guardian),
        Achievement("PlayerLevel3_Gun", PlayerReachLevel3, 3).UnlockGun(Weapon::Blaster),
        Achievement("Deal7_5MDamage", Deal7_5mDamage, 7'500'000).UnlockGun(Weapon::Bow),
        Achievement("Kill65kMonsters", Kill65kMonsters, 65'000).UnlockGun(Weapon::Fist),
        Achievement("Deal15MDamage", Deal15mDamage, 15'000'000).UnlockGun(Weapon::Lightning),
        Achievement("Complete250Waves", Complete250Waves, 250).UnlockGun(Weapon::Spear),
        Achievement("PlayerLevel2_EvilEye", PlayerReachLevel2, 2).UnlockSkillPoint(Skill::EvilEye),
        Achievement("PlayerLevel2_LuckyShot", PlayerReachLevel2, 2).UnlockSkillPoint(Skill::LuckyShot),
        Achievement("PlayerLevel3_Defense", PlayerReachLevel3, 3).UnlockSkillPoint(Skill::Defense),
        Achievement("FirstRun", FirstRun, 1).UnlockFeature(Feature::PowerUp),
        Achievement("LoginBonus1Days", LoginBonus1Days, 1).UnlockFeature(Feature::DailyLogin),
        Achievement("PlayerLevel3_UnlockDevinePower", PlayerReachLevel3, 3).UnlockFeature(Feature::DivinePower),
        Achievement("SessionPlayed_1", SessionCount, 1)
            .UnlockSkillPoint(Skill::DraculaHeir)
            .UnlockSkillPoint(Skill::StandingStill),
        Achievement("SessionPlayed_2", SessionCount, 2)
            .UnlockSkillPoint(Skill::GiantStrength)
            .UnlockSkillPoint(Skill::TheOne),
        Achievement("SessionPlayed_3", SessionCount, 3)
            .UnlockSkillPoint(Skill::RunningMan)
            .UnlockSkillPoint(Skill::Empower),
        Achievement("PlayerLevel_3_Skills", PlayerReachLevel3, 3)
            .UnlockSkillPoint(Skill::Magnificat)
            .UnlockSkillPoint(Skill::VowOfPoverty),
        Achievement("PlayerLevel_5_Skills", PlayerReachLevel5, 5)
            .UnlockSkillPoint(Skill::Sanctuary)
            .UnlockSkillPoint(Skill::Deadeye),
        Achievement("PlayerLevel_9_Skills", PlayerReachLevel9, 9)
            .UnlockSkillPoint(Skill::HeavyRounds)
            .UnlockSkillPoint(Skill::SteadyHand),
        Achievement("PlayerLevel_10_Skills", PlayerReachLevel10, 10).UnlockSkillPoint(Skill::Anathema),
    };
}
