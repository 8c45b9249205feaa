#include "benches/Measure.h"
#include "engine/World.h"
#include "game/core/EventManager.h"
#include "game/meta/quests/QuestPhaseManager.h"
#include "game/save/SaveGameClass.h"
#include "tests/TestFolder.h"
#include "tests/save/Launch.h"

namespace {
/// All quests, and the first three count kills.
QuestPhaseManager& StandQuests(World& world) {
    auto& quests = Object::Create("Quests").Add<QuestPhaseManager>();
    for (Quest& quest : quests.allPhases[0].questsInPhase) {
        quest.conditions[0].kind = QuestConditionKind::KillEnemyCondition;
        quest.conditions[0].RequiredValue = 1000000000;
    }
    quests.object.SetActive(true);
    world.Frame();
    EventManager::TriggerEvent(EventName::onLoadingCompleted);
    return quests;
}
}  // namespace

MEASURE(quest_save, "ms without the disk's own time") {
    TestFolder folder;
    Launch launch;
    QuestPhaseManager& quests = StandQuests(launch.world);
    return BestMilliseconds(50, [&] { quests.OnApplicationPause(); });
}

MEASURE(quest_1000_kills, "ms") {
    TestFolder folder;
    Launch launch;
    StandQuests(launch.world);
    return BestMilliseconds(50, [&] {
        for (int i = 0; i < 1000; i++) {
            launch.save.progression_MonsterKilled++;
            EventManager::TriggerEvent(EventName::onEnemyDie);
        }
    });
}
