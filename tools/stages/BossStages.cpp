// The bosses, and all they can do.
#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/GameScene.h"
#include "game/bosses/BossFSM.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/player/PlayerHealth.h"
#include "tools/stages/Stage.h"

namespace {
/// Has a boss show one ability after the other, calm at first and then in his rage.
class Demonstration : public Component {
public:
    std::vector<std::string> abilities;  // empty: all of his
    bool beginsInRage = false;

    void OnStart() override { StartRoutine(Lead()); }

private:
    Ref<BossFSM> boss;

    Routine Lead() {
        co_await Until([this] { return (boss = object.scene.Find<BossFSM>()) != nullptr; });
        if (abilities.empty()) abilities = boss->skillNames;
        boss->skillNames = {abilities[0]};
        co_await Until([this] { return boss->CurrentState() == BossFSM::BossState::Idle; });
        boss->testForceRageMode = beginsInRage;
        for (size_t shown = 0;; shown++) {
            const std::string& ability = abilities[shown % abilities.size()];
            boss->skillNames = {ability};
            co_await Until([this] { return IsAtWork(); });
            Log::Info(ability);
            co_await Until([this] { return !IsAtWork(); });
            if (shown + 1 == abilities.size() && !beginsInRage) boss->testForceRageMode = true;
        }
    }
    bool IsAtWork() const { return boss->CurrentState() == BossFSM::BossState::UsingSkill; }
};
}  // namespace

STAGE(boss,
      "a boss enters and shows all he can, calm and in rage: boss 2; or some of it: boss 1 Ability_3 rage. With fight "
      "he does as he likes, auto has the game play, and nobody can die") {
    const auto says = [&](std::string_view word) { return std::ranges::find(words, word) != words.end(); };
    int number = 1;
    Object& guide = Object::Create("Demonstration");
    auto& show = guide.Add<Demonstration>();
    show.beginsInRage = says("rage");
    for (const std::string& word : words) {
        number = std::max(ParseWhole(word).value_or(number), 1);
        if (word.starts_with("Ability")) show.abilities.push_back(word);
    }
    GameScene::BeginBossWave(world, number);
    PlayerHealth::Instance()->isEventCameraInvincible = true;
    if (says("auto")) guide.Add<AutomaticPlayer>();
    guide.SetActive(!says("fight") || says("auto"));
    show.SetEnabled(!says("fight"));
}
