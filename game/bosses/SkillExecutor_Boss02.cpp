#include "game/bosses/SkillExecutor_Boss02.h"

#include "game/bosses/StepSkillState.h"

namespace {
/// She turns to the hero as long as she prepares; her clips do the rest.
class InfernoSpin : public StepSkillState {
public:
    using StepSkillState::StepSkillState;

protected:
    void During(float passed) override {
        constexpr float DegreesPerSecond = 360;
        if (IsIn("Channeling")) boss.TurnToHero(DegreesPerSecond * passed);
    }
};

/// Three times in a row.
class InfernoBurst : public InfernoSpin {
public:
    InfernoBurst(BossController& boss, const std::vector<SkillStep>& phases)
        : InfernoSpin(boss, phases, {.comboChance = 1, .comboDelay = 0.15f, .mostCombos = 2}) {}
};
}  // namespace

SkillExecutor_Boss02::SkillExecutor_Boss02()
    : SkillExecutorBase("bosses/boss_02.csv",
                        {.firstDelay = 0.5f, .secondDelay = 2, .thirdDelay = 6.7f, .forthDelay = 1.5f}) {}

void SkillExecutor_Boss02::OnCreate() {
    SkillExecutorBase::OnCreate();
    AddAbility<InfernoSpin>("Ability_1", "InfernoSpin");
    AddAbility<InfernoBurst>("Ability_2", "InfernoBurst");
    AddAbility<InfernoSpin>("Ability_3", "InfernoBigAOE");
    AddAbility<InfernoSpin>("Ability_4", "InfernoRain");
}
