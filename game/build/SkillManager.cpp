#include "game/build/SkillManager.h"

#include "game/build/skills/SkillMaker.h"
#include "game/core/EventManager.h"
#include "game/weapons/GameDataContainer.h"

void SkillManager::OnCreate() {
    Singleton::OnCreate();
    EnsureInitialized();
}

void SkillManager::OnStart() {
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &SkillManager::ResetAll});
}

void SkillManager::EnsureInitialized() {
    if (activeSkills[0]) return;
    activeSkills = SkillMaker::MakeAll();
    auto* container = GameDataContainer::Instance();
    if (!container) return;
    for (const auto& skill : activeSkills) container->skill_Dict.try_emplace(skill->skillNameEnum, skill.get());
}

Skill* SkillManager::GetSkill(SkillList skill) {
    EnsureInitialized();
    return IsMember(skill) ? activeSkills[size_t(skill)].get() : nullptr;
}

void SkillManager::AddSkill(SkillList skill) {
    if (Skill* one = GetSkill(skill)) one->Take();
}

void SkillManager::ApplySkillToLevel(SkillList skill, int targetLevel) {
    Skill* one = GetSkill(skill);
    if (!one) return;
    one->Reset();
    for (int i = 0; i < targetLevel; i++) one->Take();
}

void SkillManager::ResetAll() {
    for (const auto& skill : activeSkills) skill->Reset();
    StopAllRoutines();
}
