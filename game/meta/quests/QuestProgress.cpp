#include "game/meta/quests/QuestProgress.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/files/Preferences.h"
#include "engine/files/Read.h"
#include "game/save/SaveAndLoad.h"

namespace {
/// Older versions kept it in a place of its own. Text that can't be read counts as none.
std::vector<QuestProgressEntry> TakeFromPreferences() {
    constexpr const char* Name = "QuestSaveData";
    if (!Preferences::Has(Name)) return {};
    return Read<std::vector<QuestProgressEntry>>(Json::Parse(Name, Preferences::Text(Name))["questProgress"]);
}

QuestState StateOf(const QuestProgressData& stored) {
    if (stored.isCompleted) return stored.hasClaimedReward ? QuestState::Claimed : QuestState::Completed;
    if (stored.isActive) return QuestState::Active;
    return stored.isUnlocked ? QuestState::Waiting : QuestState::Locked;
}

void RestoreQuest(Quest& quest, const QuestProgressData& stored) {
    quest.state = StateOf(stored);
    const size_t count = quest.conditions.size(), known = stored.conditionBaselines.size();
    if (count != known)
        Log::Warning("The quest ", quest.questId, " has ", count, " conditions, but ", known, " were kept");
    for (size_t i = 0; i < count; i++) {
        QuestCondition& condition = quest.conditions[i];
        condition.OnQuestActivated();  // nobody starts from more than is counted now
        if (i < known)
            condition.baselineValue =
                std::clamp(stored.conditionBaselines[i], QuestCondition::None, condition.baselineValue);
        if (quest.state == QuestState::Active && condition.baselineValue == QuestCondition::None)
            condition.OnQuestActivated();
    }
}
}  // namespace

void QuestProgress::Write(const std::vector<QuestPhase>& phases) {
    auto& kept = Saved().questProgress;
    kept.clear();
    for (const QuestPhase& phase : phases) {
        for (const Quest& quest : phase.questsInPhase) {
            kept.push_back({.questId = quest.questId});
            QuestProgressData& progress = kept.back().progressData;
            progress.isUnlocked = quest.state != QuestState::Locked;
            progress.isActive = quest.state == QuestState::Active;
            progress.isCompleted = quest.IsDone();
            progress.hasClaimedReward = quest.state == QuestState::Claimed;
            for (const QuestCondition& condition : quest.conditions) {
                progress.conditionBaselines.push_back(condition.baselineValue);
                progress.conditionCurrentValues.push_back(float(condition.CurrentValue()));
            }
        }
    }
}

void QuestProgress::Restore(std::vector<QuestPhase>& phases) {
    if (!SaveAndLoad::Instance()) return;
    if (Saved().questProgress.empty()) Saved().questProgress = TakeFromPreferences();
    for (const auto& [id, progress] : Saved().questProgress) {
        for (QuestPhase& phase : phases) {
            const auto quest = std::ranges::find(phase.questsInPhase, id, &Quest::questId);
            if (quest != phase.questsInPhase.end()) RestoreQuest(*quest, progress);
        }
    }
}
