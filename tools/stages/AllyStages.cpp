// Who comes to the hero's help.
#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/core/EventManager.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/player/PlayerHealth.h"
#include "game/player/states/EntityStateMachine.h"
#include "game/run/town/Arena.h"
#include "tools/stages/ShootingRange.h"
#include "tools/stages/Stage.h"
#include "tools/stages/SummoningItem.h"

namespace {
/// A hundred zombies who stroll around, so that one can see who comes for them. Whoever falls is replaced.
class Promenade : public Component {
public:
    void OnCreate() override {
        constexpr int Count = 100;
        for (int i = 0; i < Count; i++) zombies.push_back(&EnemyPrefabs::Build(ZombiesNameEnum::Melee_Zombie_Green));
    }
    void OnUpdate() override {
        for (Object* zombie : zombies) {
            if (!zombie->IsActive()) Send(*zombie);
            StrollOn(*zombie->Get<EnemyControllerBase>());
        }
    }

private:
    std::vector<Object*> zombies;

    static void Send(Object& zombie) {
        constexpr float Nearest = 4, Farthest = 14;
        Random& chance = Random::Game();
        const Quat turn = Euler(0, chance.Range(0, 360), 0);
        zombie.transform.SetPosition(turn * Forward * chance.Range(Nearest, Farthest));
        zombie.SetActive(true);
    }
    static void StrollOn(const EnemyControllerBase& zombie) {
        constexpr float Blend = 0.1f;
        EntityStateMachine& states = *zombie.StateMachine;
        if (states.CurrentState == zombie.MoveState) states.ChangeState(*zombie.PatrollingState, Blend);
    }
};

/// Hurts the hero now and then, or his totem would have nothing to do.
class Mishaps : public Component {
public:
    void OnStart() override { StartRoutine(Happen()); }

private:
    Routine Happen() {
        constexpr float Pause = 4;
        PlayerHealth& hero = *PlayerHealth::Instance();
        while (true) {
            co_await Seconds(Pause);
            hero.currentHP = hero.maxHP;
            hero.TakeDamage({.damage = 1});
        }
    }
};
}  // namespace

STAGE(allies, "all that the hero's items bring, among a hundred zombies; or the kinds you name, such as Bee") {
    constexpr int Copies = 3;
    Arena::Build("yard");
    ShootingRange::Open();
    Object::Create("Promenade").Add<Promenade>().object.SetActive(true);
    const auto items = SummoningItem::All();
    for (const std::string& word : words) {
        const auto item = std::ranges::find(items, word, &SummoningItem::name);
        if (item == items.end()) Log::Warning(word, " is no such item");
    }
    for (const SummoningItem& item : items) {
        if (words.empty() || std::ranges::find(words, item.name) != words.end()) item.Hold(Copies);
    }
    EventManager::TriggerEvent(EventName::OnWaveStart);
    Object::Create("Mishaps").Add<Mishaps>().object.SetActive(true);
}
