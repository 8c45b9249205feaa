#include "game/bosses/SkillExecutor_Boss02.h"

SkillExecutor_Boss02::SkillExecutor_Boss02()
    : SkillExecutorBase("bosses/boss_02.csv",
                        {.firstDelay = 0.5f, .secondDelay = 2, .thirdDelay = 6.7f, .forthDelay = 1.5f}) {}

void SkillExecutor_Boss02::OnCreate() {
    SkillExecutorBase::OnCreate();
    constexpr StepSkillState::Course Once{.turnSpeed = 360};
    AddAbility("Ability_1", "InfernoSpin", Once);
    AddAbility("Ability_2", "InfernoBurst",  // three times in a row
               {.comboChance = 1, .comboDelay = 0.15f, .mostCombos = 2, .turnSpeed = 360});
    AddAbility("Ability_3", "InfernoBigAOE", Once);
    AddAbility("Ability_4", "InfernoRain", Once);
}
