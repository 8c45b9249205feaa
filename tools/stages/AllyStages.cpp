// Who comes to the hero's help.
#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/player/PlayerHealth.h"
#include "game/run/Arena.h"
#include "tools/stages/ShootingRange.h"
#include "tools/stages/Stage.h"
#include "tools/stages/SummoningItem.h"

namespace {
/// Keeps a hundred zombies on their way to the hero.
class Crowd : public Component {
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
        Random& chance = Random::Game();
        const float angle = chance.Range(0, 360), away = chance.Range(6, 16);
        zombie.transform.SetPosition(Euler(0, angle, 0) * Forward * away);
        zombie.SetActive(true);
    }
};
}  // namespace

STAGE(allies, "all that the hero's items bring, against a hundred zombies; or the kinds you name, such as Bee") {
    Arena::Build("yard");
    ShootingRange::Open();
    PlayerHealth::Instance()->isInvincibleForever = true;
    Object::Create("Crowd").Add<Crowd>().object.SetActive(true);
    for (const std::string& word : words) {
        const bool isKnown =
            std::ranges::find(SummoningItem::All(), word, &SummoningItem::name) != SummoningItem::All().end();
        if (!isKnown) Log::Warning(word, " is no such item");
    }
    for (const SummoningItem& item : SummoningItem::All()) {
        constexpr int Copies = 3;
        if (words.empty() || std::ranges::find(words, item.name) != words.end()) item.Hold(Copies);
    }
    EventManager::TriggerEvent(EventName::OnWaveStart);
}
