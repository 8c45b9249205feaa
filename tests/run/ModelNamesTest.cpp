#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

#include "engine/World.h"
#include "engine/files/Folders.h"
#include "game/core/Enums.h"
#include "game/core/ModelNames.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/run/town/Arena.h"
#include "tests/LogWatch.h"

namespace fs = std::filesystem;

namespace {
bool IsBaked(const std::string& model) {
    return fs::exists(Folders::Baked() + "/models/" + model + ".glb");
}

std::string ReadAll(const fs::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}
}  // namespace

TEST(ModelNames, WhateverIsListedHasBeenMade) {
    ASSERT_FALSE(ModelNames::List().empty());
    for (const auto& [kind, name, models] : ModelNames::List()) {
        EXPECT_FALSE(models.empty()) << kind << " " << name;
        for (const std::string& model : models) EXPECT_TRUE(IsBaked(model)) << model;
    }
}

TEST(ModelNames, EveryWeaponEnemyAndDropHasAModel) {
    for (const ProjectileType weapon : MembersOf<ProjectileType>) {
        if (weapon == ProjectileType::None) continue;
        EXPECT_NE(ModelNames::One("weapon", weapon), "") << NameOf(weapon);
        EXPECT_NE(ModelNames::One("evolved weapon", weapon), "") << NameOf(weapon);
    }
    for (const ZombiesNameEnum enemy : MembersOf<ZombiesNameEnum>) {
        if (enemy == ZombiesNameEnum::BOSS) continue;
        EXPECT_NE(ModelNames::One("enemy", enemy), "") << NameOf(enemy);
    }
    for (const MaterialType drop : MembersOf<MaterialType>) {
        EXPECT_NE(ModelNames::One("drop", drop), "") << NameOf(drop);
    }
}

TEST(ModelNames, EffectsAndArenasAskOnlyForModelsThatExist) {
    const std::regex asked(R"re("model":\s*"([^"]+)")re");
    int found = 0;
    for (const auto& file : fs::recursive_directory_iterator(Folders::Project() + "/data")) {
        if (file.path().extension() != ".json") continue;
        const std::string text = ReadAll(file.path());
        for (std::sregex_iterator match(text.begin(), text.end(), asked), end; match != end; ++match, found++) {
            EXPECT_TRUE(IsBaked((*match)[1])) << file.path() << " asks for " << (*match)[1];
        }
    }
    EXPECT_GT(found, 0);

    LogWatch log;
    World world;
    Arena::Build("yard");
    EXPECT_TRUE(log.errors.empty()) << log.errors.front();
}
