#include <algorithm>
#include <vector>

#include "benches/Measure.h"
#include "engine/World.h"
#include "game/devtools/CheatPanelController.h"
#include "game/enemies/UpdateManager.h"
#include "tools/stages/Stage.h"

namespace {
/// A test with three hundred whom nothing kills.
class Crowd {
public:
    World world;

    Crowd() {
        const std::string number = "300";
        Stage::Find("training")->fill(world, {&number, 1});
        while (UpdateManager::AliveEnemyCount() < 300) world.Frame();
        world.Simulate(10);
    }
    double Frame() {
        return BestMilliseconds(1, [this] { world.Frame(); });
    }
};
}  // namespace

MEASURE(training_300, "ms") {
    Crowd crowd;
    std::vector<double> frames(600);
    for (double& one : frames) one = crowd.Frame();
    std::ranges::nth_element(frames, frames.begin() + 300);
    return frames[300];
}

MEASURE(training_reload, "ms for all four tables, with the frame after it") {
    Crowd crowd;
    auto& cheats = *CheatPanelController::Instance();
    return BestMilliseconds(5, [&] {
        cheats.ReloadWeaponStats();
        cheats.ReloadEnemyStats();
        cheats.ReloadChapterStats();
        cheats.ReloadSpawnConfig();
        crowd.world.Frame();
    });
}
