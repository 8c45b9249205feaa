#include <gtest/gtest.h>

#include <filesystem>

#include "engine/World.h"
#include "game/GameScene.h"
#include "game/devtools/Proofreader.h"
#include "game/player/PlayerStatsManager.h"
#include "game/save/SaveAndLoad.h"
#include "game/ui/home/WeaponSelectHandler.h"
#include "game/weapons/GameManager.h"
#include "game/weapons/Hands.h"
#include "tests/LogWatch.h"
#include "tests/TestFolder.h"

namespace {
/// A hero with a sword gains a level; later he chooses another weapon.
void Play() {
    const TestFolder saves;
    World world;
    GameScene::BeginGame(world, 1);
    Hands(SaveAndLoad::Instance()->gunSaveClass).Put(0, {ProjectileType::Sword});
    GameManager::Instance()->SetUpActiveGuns();
    PlayerStatsManager::CelebrateLevel();
    world.Simulate(5);
    WeaponSelectHandler::Instance()->HandleWeaponSelectInitialCheck();
    world.Simulate(1);
}
}  // namespace

TEST(DataFiles, EachHasAReaderAndNoSlip) {
    LogWatch log;
    const TestFolder saves;
    World world;
    GameScene::BeginGame(world);
    Proofreader::ReadTheRest();
    EXPECT_TRUE(Files::UnreadShipped().empty()) << Files::UnreadShipped().front();
    EXPECT_TRUE(log.errors.empty()) << log.errors.front();
}

TEST(DataFilesDeathTest, ASlipIsToldAndTheGameGoesOn) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // each begins with nothing read
    struct Slip {
        std::string file;
        std::string_view right, wrong;  // an empty one stands for the whole file
        const char* told;
    };
    for (const auto& [file, right, wrong, told] :
         {Slip{"weapon_texts.csv", "Pistol", "Pistoll", "weapon_texts.csv, line 2, .*\"Pistoll\" is none of"},
          {"models.csv", "enemy,Melee_Zombie_Green,", "enemy,Melee_Zombie_Grey,", "no model for the enemy"},
          {"blades.json", "", "{}", "blades.json names no blade for Sword"},
          {"chapters.json", "", "[]", "chapters.json has no chapter"},
          {"skills.csv", "", "skill\n", "skills.csv has no rows"}}) {
        EXPECT_EXIT(
            {
                const TestFolder data;
                std::filesystem::copy(Files::ShippedPath(""), data.path, std::filesystem::copy_options::recursive);
                std::string text = *Files::Shipped(file);
                text.replace(text.find(right), right.empty() ? text.size() : right.size(), wrong);
                Files::Write(data / file, text);
                Files::SetShippedFolder(data.path);
                Play();
                std::_Exit(0);
            },
            testing::ExitedWithCode(0), told)
            << file;
    }
}
