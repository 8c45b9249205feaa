#include "game/meta/quests/QuestProgress.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/files/Preferences.h"
#include "engine/files/Read.h"
#include "game/save/SaveAndLoad.h"

namespace {
constexpr const char* Name = "QuestSaveData";

struct QuestProgressData {
    bool isUnlocked = false, isActive = false, isCompleted = false, hasClaimedReward = false;
    std::vector<int> conditionBaselines;
    std::vector<float> conditionCurrentValues;  // to look at; nobody reads them back

    RECORD(isUnlocked, isActive, isCompleted, hasClaimedReward, conditionBaselines, conditionCurrentValues)
};

QuestState StateOf(const QuestProgressData& stored) {
    if (stored.isCompleted) return stored.hasClaimedReward ? QuestState::Claimed : QuestState::Completed;
    if (stored.isActive) return QuestState::Active;
    return stored.isUnlocked ? QuestState::Waiting : QuestState::Locked;
}

void Restore(Quest& quest, const QuestProgressData& stored) {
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
        if (condition.baselineValue == QuestCondition::None) condition.OnQuestActivated();
    }
}
}  // namespace

void QuestProgress::Save(const std::vector<QuestPhase>& phases) {
    if (!SaveAndLoad::Instance()) return;
    auto quests = nlohmann::ordered_json::array();
    for (const QuestPhase& phase : phases) {
        for (const Quest& quest : phase.questsInPhase) {
            auto baselines = nlohmann::ordered_json::array(), values = baselines;
            for (const QuestCondition& condition : quest.conditions) {
                baselines.push_back(condition.baselineValue);
                values.push_back(condition.CurrentValue());
            }
            quests.push_back({{"questId", quest.questId},
                              {"progressData",
                               {{"isUnlocked", quest.state != QuestState::Locked},
                                {"isActive", quest.state == QuestState::Active},
                                {"isCompleted", quest.IsDone()},
                                {"hasClaimedReward", quest.state == QuestState::Claimed},
                                {"conditionBaselines", baselines},
                                {"conditionCurrentValues", values}}}});
        }
    }
    Preferences::SetText(Name, nlohmann::ordered_json{{"questProgress", quests}}.dump());
}

void QuestProgress::Load(std::vector<QuestPhase>& phases) {
    if (!SaveAndLoad::Instance() || !Preferences::Has(Name)) return;
    const Json stored = Json::Parse(Name, Preferences::Text(Name))["questProgress"];
    for (int i = 0; i < stored.Size(); i++) {
        const std::string id = stored[i].Text("questId");
        for (QuestPhase& phase : phases) {
            const auto quest = std::ranges::find(phase.questsInPhase, id, &Quest::questId);
            if (quest != phase.questsInPhase.end()) Restore(*quest, Read<QuestProgressData>(stored[i]["progressData"]));
        }
    }
}
