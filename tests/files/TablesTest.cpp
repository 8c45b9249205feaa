#include <gtest/gtest.h>

#include "engine/files/Read.h"
#include "tests/LogWatch.h"

namespace {
NAMED_ENUM(Kind, Walker, Runner)

struct Drop {
    std::string item;
    float chance = 0.5f;

    RECORD(item, chance)
};

struct Zombie {
    Kind kind = Kind::Walker;
    float health = 10;
    int lives = 1;
    bool isBoss = false;
    std::array<float, 4> damage{1, 2, 3, 4};
    std::vector<std::string> models;
    Color color{1};
    Within<int, 0, 100> copies = 5;

    RECORD(kind, health, lives, isBoss, damage, models, color, copies)
};

struct Wave {
    Vec3 at{0};
    std::optional<float> delay;
    std::vector<Drop> drops;
    std::map<std::string, Zombie> zombies;

    RECORD(at, delay, drops, zombies)
};

using Tiers = std::array<float, 4>;
}  // namespace

TEST(Tables, FillRecordsAndListsAndTiers) {
    LogWatch log;
    const auto zombies =
        ReadRows<Zombie>(Csv::Parse("zombies.csv",
                                    "\xEF\xBB\xBFkind,health,lives,isBoss,damage,models,color,copies\r\n"
                                    "runner,12.5,3,true,25|40 | 55|100,\"bob, |\"\"big\"\" bob\",#ff0000,100\r\n"
                                    "\r\n"
                                    "Walker,,,,7,,,"));
    ASSERT_EQ(zombies.size(), 2u);
    EXPECT_EQ(zombies[0].kind, Kind::Runner);
    EXPECT_EQ(zombies[0].health, 12.5f);
    EXPECT_EQ(zombies[0].lives, 3);
    EXPECT_TRUE(zombies[0].isBoss);
    EXPECT_EQ(zombies[0].damage, (Tiers{25, 40, 55, 100}));
    EXPECT_EQ(zombies[0].models, (std::vector<std::string>{"bob,", "\"big\" bob"}));
    EXPECT_EQ(zombies[0].color, Color(1, 0, 0, 1));
    EXPECT_EQ(zombies[0].copies, 100);
    EXPECT_EQ(zombies[1].health, 10) << "an empty cell leaves what the struct says";
    EXPECT_EQ(zombies[1].damage, (Tiers{7, 7, 7, 7}));
    EXPECT_TRUE(log.errors.empty());
}

TEST(Tables, AreReadAsSpreadsheetsOfAllCountriesWriteThem) {
    const Csv table = Csv::Parse("download", " KIND ;Is Boss;health;lives\nWalker;1;1,5;2,0\nRunner;0");
    const auto zombies = ReadRows<Zombie>(table);
    EXPECT_TRUE(zombies[0].isBoss);
    EXPECT_EQ(zombies[0].health, 1.5f);
    EXPECT_EQ(zombies[0].lives, 2);
    EXPECT_TRUE(table.IsComplete(0));
    EXPECT_FALSE(table.IsComplete(1)) << "it was cut off";
}

TEST(Tables, TellEveryMistakeByLineAndColumn) {
    LogWatch log;
    const auto zombies = ReadRows<Zombie>(Csv::Parse("zombies.csv",
                                                     "kind,health,lives,damage,color,copies,helth\n"
                                                     "Walker,nan,3000000000,1|2|3,red,2000000000,1\n"
                                                     "Flyer,1,1,1,#ffffff,1,1\n"
                                                     "\"Runner,1\n"));
    ASSERT_EQ(zombies.size(), 1u) << "nobody knows what a flyer is";
    EXPECT_EQ(zombies[0].health, 10);
    EXPECT_EQ(zombies[0].lives, 1);
    EXPECT_EQ(zombies[0].damage, (Tiers{1, 2, 3, 4}));
    EXPECT_EQ(zombies[0].copies, 5);
    for (const char* said : {"zombies.csv has a column helth", "line 2, column health: \"nan\" is no number",
                             "column lives: can't be 3000000000", "column damage: has 3 values instead of 4",
                             "column color: ", "column copies: is 2000000000, but can only be from 0 to 100",
                             "line 3, column kind: \"Flyer\" is none of Walker, Runner",
                             "line 4: a quote is not closed", "line 4 has 1 cells, but there are 7 columns"}) {
        EXPECT_TRUE(log.Said(said)) << said;
    }
}

TEST(Json, FillsRecordsWithinRecords) {
    LogWatch log;
    const auto wave = Read<Wave>(Json::Parse("wave.json", R"({
        "at": [0, 1, 2], "delay": 3, "drops": [{"item": "coin"}, {}, {"item": "gem", "chance": 0.1}],
        "zombies": {"bob": {"kind": "Runner", "damage": 9, "models": "bob"}, "ann": {"damage": [1, 1, 2, 3]}}})"));
    EXPECT_EQ(wave.at, Vec3(0, 1, 2));
    EXPECT_EQ(wave.delay, 3);
    ASSERT_EQ(wave.drops.size(), 3u);
    EXPECT_EQ(wave.drops[0].chance, 0.5f);
    EXPECT_EQ(wave.drops[2].item, "gem");
    EXPECT_EQ(wave.zombies.at("bob").damage, (Tiers{9, 9, 9, 9}));
    EXPECT_EQ(wave.zombies.at("bob").models, std::vector<std::string>{"bob"});
    EXPECT_EQ(wave.zombies.at("ann").damage, (Tiers{1, 1, 2, 3}));
    EXPECT_TRUE(log.errors.empty());
    EXPECT_EQ(Read<Wave>(Json()).delay, std::nullopt);
}

TEST(Json, TellsEveryMistakeByFileAndField) {
    LogWatch log;
    const auto wave = Read<Wave>(Json::Parse("wave.json", R"({
        "at": [1], "delay": "soon", "drops": [{"item": 3, "chanse": 1}, 7],
        "zombies": {"bob": {"kind": "Flyer", "health": 1e39, "lives": 5000000000, "damage": [1, 2], "copies": -1}}})"));
    EXPECT_EQ(wave.at, Vec3(1)) << "one number holds for all three";
    EXPECT_EQ(wave.delay, std::nullopt);
    EXPECT_EQ(wave.drops.size(), 1u);
    EXPECT_EQ(wave.zombies.at("bob").lives, 1);
    for (const char* said : {"wave.json: delay is not a number", "drops[0]/item is not a text",
                             "drops[0] has no field chanse, only item, chance", "drops[1] should have the fields item",
                             "wave.json: zombies/bob/kind \"Flyer\" is none of Walker, Runner",
                             "zombies/bob/health is not a number", "zombies/bob/lives can't be 5000000000",
                             "zombies/bob/damage has 2 values instead of 4", "zombies/bob/copies is -1, but"}) {
        EXPECT_TRUE(log.Said(said)) << said;
    }
    EXPECT_FALSE(Json::Parse("broken.json", "{").IsGiven());
    EXPECT_TRUE(log.Said("broken.json: "));
}
