// Who comes to the hero's help.
#include <algorithm>

#include "engine/core/Log.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/player/PlayerHealth.h"
#include "game/run/Arena.h"
#include "tools/stages/ShootingRange.h"
#include "tools/stages/Stage.h"
#include "tools/stages/SummoningItem.h"

namespace {
/// A hundred zombies; whoever falls is replaced.
class Hunt : public Component {
public:
    void OnCreate() override {
        constexpr int Count = 100;
        for (int i = 0; i < Count; i++) zombies.push_back(&EnemyPrefabs::Build(ZombiesNameEnum::Melee_Zombie_Green));
    }
    void OnUpdate() override {
        for (Object* zombie : zombies) {
            if (!zombie->IsActive()) Send(*zombie);
        }
    }

private:
    std::vector<Object*> zombies;

    static void Send(Object& zombie) {
        constexpr float Nearest = 8, Farthest = 20;
        Random& chance = Random::Game();
        const Quat turn = Euler(0, chance.Range(0, 360), 0);
        zombie.transform.SetPosition(turn * Forward * chance.Range(Nearest, Farthest));
        zombie.SetActive(true);
    }
};
}  // namespace

STAGE(allies, "all that the hero's items bring, while a hundred zombies hunt him; or the kinds you name, such as Bee") {
    constexpr int Copies = 3;
    Arena::Build("yard");
    ShootingRange::Open();
    Object& hunt = Object::Create("Hunt");
    hunt.Add<Hunt>();
    hunt.Add<AutomaticPlayer>();
    hunt.SetActive(true);
    const auto items = SummoningItem::All();
    for (const std::string& word : words) {
        const auto item = std::ranges::find(items, word, &SummoningItem::name);
        if (item == items.end()) Log::Warning(word, " is no such item");
    }
    for (const SummoningItem& item : items) {
        if (words.empty() || std::ranges::find(words, item.name) != words.end()) item.Hold(Copies);
    }
    EventManager::TriggerEvent(EventName::OnWaveStart);
    PlayerHealth::Instance()->isEventCameraInvincible = true;
}
