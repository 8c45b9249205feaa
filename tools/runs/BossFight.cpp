#include "tools/runs/BossFight.h"

#include <cstdio>
#include <map>

#include "engine/World.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/files/ScratchFolder.h"
#include "game/bosses/BossFSM.h"
#include "game/core/EventManager.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/RunScene.h"

namespace {
/// Counts what the boss tries, and what comes of it.
class Umpire : public Component {
public:
    struct Ability {
        int used = 0, hits = 0;
    };
    std::map<std::string, Ability> abilities;
    float begin = 0;
    bool hasWon = false, hasLost = false;

    void OnCreate() override {
        using enum EventName;
        EventManager::RegisterEvent(onBossIntroDone_ReleasePlayer, {this, &Umpire::Begin});
        EventManager::RegisterEvent(onPlayerTakenDamage, {this, &Umpire::CountHit});
        EventManager::RegisterEvent(OnPlayerDie, {this, &Umpire::NoteDeath});
        EventManager::RegisterEvent(onBossDie, {this, &Umpire::NoteVictory});
    }
    void OnUpdate() override {
        if (!boss) boss = object.scene.Find<BossFSM>();
        const bool isAtWork = boss && boss->CurrentState() == BossFSM::BossState::UsingSkill;
        if (isAtWork && !wasAtWork) abilities[boss->LastSkillName()].used++;
        wasAtWork = isAtWork;
    }

private:
    Ref<BossFSM> boss;
    bool wasAtWork = false;

    void Begin() { begin = float(Time::Now()); }
    void CountHit() { abilities[boss->LastSkillName()].hits++; }
    void NoteDeath() { hasLost = true; }
    void NoteVictory() { hasWon = true; }
};
}  // namespace

int FightBoss(int seed, int number) {
    constexpr float Health = 80, Longest = 300;
    Log::SetLowestPrinted(Log::Level::Warning);
    const ScratchFolder saves;
    World world{uint64_t(seed)};
    RunScene::BeginBossWave(world, number);
    auto& stats = *PlayerStatsManager::Instance();
    stats.AddValueToSpecificStat(StatType::MaxHP, Health - stats.GetStat(StatType::MaxHP));
    auto& health = *PlayerHealth::Instance();
    health.maxHP = health.currentHP = Health;

    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    const auto& umpire = player.Add<Umpire>();
    player.SetActive(true);
    while (!umpire.hasWon && !umpire.hasLost && Time::Now() < double(umpire.begin + Longest)) world.Frame();
    std::string tally;
    for (const auto& [name, ability] : umpire.abilities) {
        tally += Text("; ", name, " hit ", ability.hits, " of ", ability.used);
    }
    std::printf("boss %d, seed %d: %s after %d s, health %d%s\n", number, seed,
                umpire.hasWon    ? "won"
                : umpire.hasLost ? "lost"
                                 : "undecided",
                int(Time::Now()) - int(umpire.begin), int(health.currentHP), tally.c_str());
    return Log::ErrorCount() > 0;
}
