#include <gtest/gtest.h>

#include "engine/assets/ModelLibrary.h"
#include "engine/core/Text.h"
#include "game/bosses/CSVLoader.h"
#include "game/core/ModelNames.h"
#include "tests/LogWatch.h"

TEST(BossTables, HoldAllSixSkillsAndOnlyClipsThatHeHas) {
    const struct {
        int boss;
        const char* keywords[4];  // of his abilities
    } bosses[] = {{1, {"UnStoppableRush", "BloodyRain", "HandSmash", "HighJump"}},
                  {2, {"InfernoSpin", "InfernoBurst", "InfernoBigAOE", "InfernoRain"}},
                  {3, {"Rolling", "PoisonExplosiveGround", "PoisonBigAOE", "PoisonBurstBouncingBall"}}};
    for (const auto& [boss, keywords] : bosses) {
        SCOPED_TRACE(boss);
        const SkillTable skills = CSVLoader::LoadSkills(Text("bosses/boss_0", boss, ".csv"));
        ASSERT_EQ(skills.size(), 6u);
        EXPECT_TRUE(skills.contains("Spawn") && skills.contains("Idle"));
        for (int i = 0; i < 4; i++) {
            const auto ability = skills.find(Text("Ability_", i + 1));
            ASSERT_NE(ability, skills.end());
            EXPECT_NE(ability->second.front().actionName.find(keywords[i]), std::string::npos) << keywords[i];
        }
        const Model& figure = *ModelLibrary::Shared().Find(ModelNames::One("boss", Text(boss)));
        for (const auto& [skill, steps] : skills) {
            for (const SkillStep& step : steps) {
                const bool isKnown =
                    std::ranges::find(figure.clips, step.actionName, &Clip::name) != figure.clips.end();
                EXPECT_TRUE(isKnown || step.actionName.ends_with("_Ready")) << step.actionName;
                EXPECT_GT(step.duration, 0);
            }
        }
    }
}

TEST(BossTables, LeaveOutWrongLinesAlone) {
    const struct {
        const char* line;
        float duration;       // of the step that it gives; -1: none
        const char* warning;  // with the number of its line
    } lines[] = {{"Idle,1,Walk,1.5", 1.5f, ""},
                 {" Idle , +1 , Walk , .5 , fast ", 0.5f, ""},
                 {"\xEF\xBB\xBFIdle,-1,Walk,1e1", 10, ""},
                 {"Idle,1,Walk,-2", -2, ""},
                 {"Idle,1,Walk,1,5", 1, ""},
                 {"   ", -1, ""},
                 {",1,Walk,1", -1, ""},
                 {"Idle,1,Walk", -1, "Invalid CSV line 2: Idle,1,Walk"},
                 {"Idle,1.5,Walk,1", -1, "Invalid ActionOrder line 2"},
                 {"Idle,,Walk,1", -1, "Invalid ActionOrder line 2"},
                 {"Idle,1,Walk,long", -1, "Invalid Duration line 2"},
                 {"Idle,1,Walk,nan", -1, "Invalid Duration line 2"},
                 {"Idle,1,Walk,", -1, "Invalid Duration line 2"}};
    for (const auto& [line, duration, warning] : lines) {
        SCOPED_TRACE(line);
        const LogWatch log;
        const SkillTable skills = CSVLoader::ParseSkills(Text("anything\r\n\r\n", line, "\nidle,2,Other,1\n"));
        EXPECT_TRUE(skills.contains("idle"));
        EXPECT_EQ(log.warnings.size(), *warning ? 1u : 0u);
        EXPECT_TRUE(!*warning || log.Said(warning));
        const auto found = skills.find("Idle");
        ASSERT_EQ(found != skills.end(), duration != -1);
        EXPECT_TRUE(duration == -1 || found->second.front().duration == duration);
    }
}

TEST(BossTables, GatherTheStepsOfASkillInTheirOrder) {
    const SkillTable skills = CSVLoader::ParseSkills("\nA,2,second,1\nB,1,other,1\nA,-1,first,1\nA,10,third,1,a lot");
    std::string order;
    for (const SkillStep& step : skills.at("A")) order += step.actionName + " ";
    EXPECT_EQ(order, "first second third ");
    EXPECT_EQ(skills.at("A").back().param, "a lot");

    const LogWatch log;
    EXPECT_TRUE(CSVLoader::LoadSkills("bosses/nobody.csv").empty());
    EXPECT_TRUE(log.Said("CSV file not found: bosses/nobody.csv"));
}
