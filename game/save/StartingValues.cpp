#include "game/save/StartingValues.h"

#include "engine/core/Guid.h"
#include "engine/core/Today.h"
#include "game/build/SkillList.h"
#include "game/build/skills/SkillMaker.h"
#include "game/core/AppVersion.h"
#include "game/save/SaveDataValidator.h"

namespace {
using enum ProjectileType;

// The order is that of the file. A weapon without a notice to come counts as showed.
constexpr StartingValues::Weapon WeaponTable[] = {
    // weapon, unlocked, showed, showed in the weapon selection; offered
    {{Pistol, true, true, true}, true},           {{Axe, false, true, false}, true},
    {{Blaster, false, true, false}, true},        {{Bow, false, true, false}, true},
    {{Fist, false, true, false}, true},           {{Guardian, false, false, false}, false},
    {{InfernoCannon, false, false, false}, true}, {{Lightning, false, true, false}, true},
    {{Rocket, false, true, false}, true},         {{ShotGun, false, true, false}, true},
    {{Shuriken, false, true, false}, true},       {{SMG, false, true, false}, true},
    {{Spear, false, true, false}, true},          {{Sword, false, false, false}, false},
};

constexpr DivinePowerData DivinePowerTable[] = {
    {DivinePowerType::DamageBoost, 1, 0, 2, 0, 10, 2},
    {DivinePowerType::HPBoost, 1, 0, 2, 0, 5, 1},
    {DivinePowerType::CoinsBoost, 1, 0, 2, 0, 5, 1},
};

static_assert(std::size(WeaponTable) == CountOf<ProjectileType> - 1, "a weapon lacks its starting values");
}  // namespace

std::span<const StartingValues::Weapon> StartingValues::Weapons() {
    return WeaponTable;
}

std::vector<SkillData> StartingValues::Skills() {
    std::vector<SkillData> skills;
    for (const SkillList skill : MembersOf<SkillList>) {
        skills.push_back({skill, SkillMaker::IsUnlockedFromTheStart(skill)});
    }
    return skills;
}

std::span<const DivinePowerData> StartingValues::DivinePowers() {
    return DivinePowerTable;
}

void SaveGameClass::Initialize() {
    SaveGameClass fresh;
    fresh.currentRunTime = currentRunTime;
    fresh.itemShowData = std::move(itemShowData);
    fresh.hasCalledAirStrike_ThisRun = hasCalledAirStrike_ThisRun;
    *this = std::move(fresh);

    currentAppVersion = AppVersion;
    lastChapterGuid = NewGuid();
    lastLoginDate = lastQuitTime = Today::Date();
    lastTime_FreeGem = lastTime_FreeCoin = lastDate_FreeGem = lastDate_FreeCoin = Today::Date();
    leftDailyFreeGem = leftDailyFreeCoin = 3;
    for (const auto& [gun, isOffered] : WeaponTable) {
        guns.push_back(gun);
        availableGamePlayGuns[gun.weaponType] = isOffered;
        killsByWeapon[gun.weaponType] = 0;
    }
    killsByWeapon[None] = 0;
    skillData = StartingValues::Skills();
    devinePowerDatas.assign(std::begin(DivinePowerTable), std::end(DivinePowerTable));
    InitializeAchievements();
    isInitialized = true;
    SaveDataValidator::Validate(*this);
}
