#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/build/Skill.h"
#include "game/core/Enums.h"
#include "game/core/Singleton.h"
#include "game/weapons/WeaponAttributes.h"

enum class SkillList : int;

/// What players read about a weapon: data/weapon_texts.csv.
struct WeaponInfoContainer {
    std::string name;  // of the asset
    std::string WeaponName;
    std::string WeaponBaseDescription;
    std::string weaponSprite;                   // the model whose portrait stands for it
    std::vector<std::string> tier_Description;  // by tier; the last one is the evolved weapon's
    SkillList requiredEvoSkill{};               // the hero must have it before the weapon can evolve

    RECORD(WeaponName, WeaponBaseDescription, tier_Description, requiredEvoSkill)
};

/// The weapons' numbers as they are now, and where the screens find names, texts and pictures by kind.
class GameDataContainer : public Singleton<GameDataContainer> {
public:
    std::map<ProjectileType, WeaponAttributes> weaponAttributeData_Dict = WeaponAttributes::Shipped();
    std::map<ProjectileType, WeaponInfoContainer> allWeaponData_Dict = ShippedTexts();
    std::map<SkillList, const Skill*> skill_Dict;  // the skill manager's own
    std::map<FeatureUnlockableType, std::string> unlockableFeature_Dict = FeatureModels();

    /// The definition, or missing.
    const WeaponInfoContainer* GetWeaponData(ProjectileType weapon) const { return Look(allWeaponData_Dict, weapon); }
    const Skill* GetSkillData(SkillList skill) const {
        const auto found = skill_Dict.find(skill);
        return found != skill_Dict.end() ? found->second : nullptr;
    }

private:
    static const std::map<ProjectileType, WeaponInfoContainer>& ShippedTexts();
    static std::map<FeatureUnlockableType, std::string> FeatureModels();

    template <class Map, class Kind>
    static auto Look(const Map& map, Kind kind) -> const typename Map::mapped_type* {
        const auto found = map.find(kind);
        return found != map.end() ? &found->second : nullptr;
    }
};
