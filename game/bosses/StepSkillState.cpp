#include "game/bosses/StepSkillState.h"

#include "engine/core/Random.h"

void StepSkillState::Enter() {
    combos = 0;
    isStateFinished = false;
    boss.StandFirm(course.standsFirm);
    Begin(0);
}

void StepSkillState::Begin(size_t phase) {
    constexpr float Blend = 0.1f;
    currentPhaseIndex = phase;
    timer = 0;
    isWaitingForCombo = false;
    boss.Show(phases[phase].actionName, Blend);
    BeginStep();
}

bool StepSkillState::IsIn(std::string_view word) const {
    return !isWaitingForCombo && phases[currentPhaseIndex].actionName.find(word) != std::string::npos;
}

float StepSkillState::SecondsUntil(std::string_view word) const {
    float seconds = 0;
    for (const SkillStep& step : phases) {
        if (step.actionName.find(word) != std::string::npos) break;
        seconds += step.duration;
    }
    return seconds;
}

void StepSkillState::Update(float passed) {
    timer += passed;
    if (isWaitingForCombo) {
        if (timer >= course.comboDelay) Begin(0);
        return;
    }
    if (IsIn(course.turnsWhile)) boss.TurnToHero(course.turnSpeed * passed);
    During(passed);
    if (timer >= phases[currentPhaseIndex].duration) EndStep();
}

void StepSkillState::EndStep() {
    if (currentPhaseIndex + 1 < phases.size()) return Begin(currentPhaseIndex + 1);
    timer = 0;
    isWaitingForCombo = combos < course.mostCombos && Random::Game().Chance(course.comboChance);
    isStateFinished = !isWaitingForCombo;
    combos++;
}

void StepSkillState::Exit() {
    boss.StandFirm(false);
    boss.Run(0);
    boss.LetHeroThrough(false);
}
