#include "game/weapons/WeaponStatsCSVLoader.h"

#include "game/core/EventManager.h"
#include "game/core/KeyedTable.h"
#include "game/core/OnlineTable.h"
#include "game/weapons/GameDataContainer.h"

void WeaponStatsCSVLoader::LoadWeaponStatsCSV() {
    Load("weapons.csv");
}

void WeaponStatsCSVLoader::Load(const char* shipped) {
    StartRoutine(OnlineTables::Load(
        {.title = "WeaponStats", .address = OnlineTables::Settings().weaponStats, .shipped = shipped},
        [](const Csv& table) {
            ParseAndApplyCSV(table);
            EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
            return true;
        }));
}

void WeaponStatsCSVLoader::ParseAndApplyCSV(Csv table) {
    for (std::string& column : table.columns) {  // many tables misspell it
        if (IsSameText(column, "CriticalChange") || IsSameText(column, "Critical Change")) column = "CriticalChance";
    }
    GameDataContainer* container = GameDataContainer::Instance();
    if (!container) return;
    auto& weapons = container->weaponAttributeData_Dict;
    ApplyRows<ProjectileType>(table, "ProjectileType", [&](ProjectileType type) {
        const auto weapon = weapons.find(type);
        return weapon == weapons.end() ? nullptr : &weapon->second;
    });
}
