#include "game/bosses/SkillExecutorBase.h"

#include "engine/core/Log.h"
#include "engine/time/Time.h"
#include "game/bosses/BossIdleState.h"

void SkillExecutorBase::OnCreate() {
    boss = Get<BossController>();
    if (const auto* steps = StepsOf("Spawn")) {
        states["Spawn"] = std::make_unique<BossSpawnState>(*boss, steps->front().duration, entrance);
    }
    if (const auto* steps = StepsOf("Idle")) {
        states["Idle"] = Idle(steps->front().actionName);
    }
}

std::unique_ptr<SkillState> SkillExecutorBase::Idle(std::string clip) const {
    return std::make_unique<BossIdleState>(*boss, std::move(clip));
}

const std::vector<SkillStep>* SkillExecutorBase::StepsOf(std::string_view skillID) const {
    const auto found = allSkills.find(skillID);
    return found == allSkills.end() ? nullptr : &found->second;
}

bool SkillExecutorBase::Fits(const std::string& skillID, std::string_view keyword) const {
    if (StepsOf(skillID)->front().actionName.find(keyword) != std::string::npos) return true;
    Log::Warning("[", object.name, "] Skill '", skillID, "' không khớp actionName, fallback về Idle");
    return false;
}

void SkillExecutorBase::PlaySkill(std::string_view skillID) {
    ExitCurrentSkill();
    const auto found = states.find(skillID);
    if (found == states.end()) return Log::Error(*this, "its table has no skill ", skillID);
    currentState = found->second.get();
    currentState->Enter();
}

void SkillExecutorBase::ExitCurrentSkill() {
    if (SkillState* state = std::exchange(currentState, nullptr)) state->Exit();
}

void SkillExecutorBase::OnUpdate() {
    if (!currentState) return;
    currentState->Update(Time::Delta() * boss->Pace());
    if (currentState && currentState->IsComplete()) ExitCurrentSkill();
}

void SkillExecutorBase::OnPhysicsStep() {
    if (currentState) currentState->PhysicsUpdate(Time::Delta() * boss->Pace());
}
