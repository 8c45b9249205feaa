// run SEED [WAVE] [still or a weapon]: one run of the automatic player, without a picture. Prints what became of it in
// a line. run SEED boss [NUMBER]: only the fight against a boss. run SEED wild [MINUTES]: somebody presses whatever
// there is.
#include <algorithm>
#include <chrono>
#include <cstdio>

#include "engine/World.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/files/ScratchFolder.h"
#include "game/GameScene.h"
#include "game/core/EventManager.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/devtools/WildPlayer.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"
#include "game/save/SaveGameClass.h"
#include "game/weapons/GameManager.h"
#include "game/weapons/Hands.h"
#include "tools/runs/BossFight.h"

namespace {
/// Watches a run until it ends.
class Witness : public Component {
public:
    int killed = 0, wave = 1, mostAtOnce = 0;
    bool hasDied = false, hasWon = false, hasTimedOut = false;
    std::string wounds;     // the least health of each wave, in percent
    std::string materials;  // earned in each wave

    void OnCreate() override {
        using enum EventName;
        EventManager::RegisterEvent(onEnemyDie, {this, &Witness::CountKill});
        EventManager::RegisterEvent(onWaveEnd, {this, &Witness::NoteWave});
        EventManager::RegisterEvent(OnPlayerDie, {this, &Witness::NoteDeath});
        EventManager::RegisterEvent(onBossDie, {this, &Witness::NoteVictory});
        EventManager::RegisterEvent(onChapterEndOrRestartRun, {this, &Witness::NoteEnd});
    }
    void OnUpdate() override {
        wave = ChapterController::Instance()->currentWave;
        const auto& health = *PlayerHealth::Instance();
        leastHealth = std::min(leastHealth, health.currentHP / health.maxHP);
        mostAtOnce = std::max(mostAtOnce, UpdateManager::AliveEnemyCount());
    }

private:
    float earned = 0, leastHealth = 1;

    void CountKill() { killed++; }
    void NoteWave() {
        wounds += Text(" ", Fixed(std::exchange(leastHealth, 1.0f) * 100, 0));
        const float all = PlayerStatsManager::Instance()->current_Total_MaterialGained_FromThisRun;
        materials += Text(" ", Fixed(all - std::exchange(earned, all), 0));
    }
    void NoteDeath() { hasDied = true; }
    void NoteVictory() { hasWon = true; }
    void NoteEnd() { hasTimedOut = true; }  // neither of the two came before it
};

int PlayWildly(int seed, int minutes) {
    Log::SetLowestPrinted(Log::Level::Error);
    const ScratchFolder saves;
    const std::string fault = WildPlayer(uint64_t(seed)).Play(60.0 * minutes);
    std::printf("wild, seed %d: %s\n", seed, fault.empty() ? "all is well" : fault.c_str());
    return !fault.empty();
}
}  // namespace

int main(int count, char** words) {
    constexpr double Longest = 1800;  // seconds
    const auto number = [&](int place, int otherwise) {
        return count > place ? ParseWhole(words[place]).value_or(otherwise) : otherwise;
    };
    if (count > 2 && words[2] == std::string_view("boss")) return FightBoss(number(1, 1), number(3, 1));
    if (count > 2 && words[2] == std::string_view("wild")) return PlayWildly(number(1, 1), number(3, 10));
    const int seed = number(1, 1), firstWave = std::max(number(2, 1), 1);
    Log::SetLowestPrinted(Log::Level::Warning);
    const ScratchFolder saves;
    World world{uint64_t(seed)};
    GameScene::BeginGame(world, firstWave);
    if (const auto weapon = MemberNamed<ProjectileType>(count > 3 ? words[3] : "")) {
        Hands(Saved()).Put(0, {*weapon});
        GameManager::Instance()->SetUpActiveGuns();
    }
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>().standsStill = count > 3 && words[3] == std::string_view("still");
    const auto& run = player.Add<Witness>();
    player.SetActive(true);

    using Clock = std::chrono::steady_clock;
    const double begin = Time::Now();
    double worst = 0;
    const auto start = Clock::now();
    int frames = 0;
    for (; !run.hasDied && !run.hasWon && !run.hasTimedOut && Time::Now() < begin + Longest; frames++) {
        const auto frame = Clock::now();
        world.Frame();
        worst = std::max(worst, std::chrono::duration<double, std::milli>(Clock::now() - frame).count());
    }
    const double all = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
    const int seconds = int(Time::Now() - begin);
    std::printf(
        "seed %d: %s in wave %d after %d:%02d, %d killed, %d at once, health%s, materials%s; a frame %s ms, the worst "
        "%s\n",
        seed,
        run.hasWon        ? "won"
        : run.hasDied     ? "died"
        : run.hasTimedOut ? "ran out of time"
                          : "still alive",
        run.wave, seconds / 60, seconds % 60, run.killed, run.mostAtOnce, run.wounds.c_str(), run.materials.c_str(),
        Fixed(all / frames, 2).c_str(), Fixed(worst, 1).c_str());
    return Log::ErrorCount() > 0;
}
