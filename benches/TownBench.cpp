#include "benches/Measure.h"
#include "engine/picture/Renderer.h"
#include "engine/visuals/Visual.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerController.h"
#include "game/run/town/MapGenerator.h"
#include "tools/stages/Stage.h"

namespace {
/// The hero in the endless town, drawn as a machine without GPU does.
class Visit {
public:
    World world;
    std::unique_ptr<Renderer> renderer = Renderer::OffScreen(1280, 720);
    MapGenerator* map;

    Visit() {
        renderer->SetQuality(Quality::Software);
        Stage::Find("town")->fill(world, {});
        world.Simulate(3);
        map = world.scene.Find<MapGenerator>();
        Draw();  // loads and compiles
    }

    void Draw() {
        world.Frame();
        Visuals::Fill(renderer->Begin());
        renderer->Submit();
        renderer->ReadPixels();
    }
    void ShowOuterTiles(bool on) {
        for (size_t i = 0; i < 9; i++) {
            if (i != 4) map->tileGrid[i / 3][i % 3]->SetActive(on);
        }
    }
};
}  // namespace

// What the eight outer tiles add to a picture, the game's own work included.
MEASURE(tiles, "ms") {
    Visit visit;
    double with = 1e9, without = 1e9;
    for (int round = 0; round < 20; round++) {
        visit.ShowOuterTiles(true);
        visit.Draw();
        with = std::min(with, BestMilliseconds(10, [&] { visit.Draw(); }));
        visit.ShowOuterTiles(false);
        visit.Draw();
        without = std::min(without, BestMilliseconds(10, [&] { visit.Draw(); }));
    }
    return with - without;
}

// What the arrival of a tile adds to its frame: the worst frame while three of them move, against a quiet one.
MEASURE(tile_shift, "ms") {
    double best = 1e9;
    Visit visit;
    Object& hero = PlayerController::Instance()->object;
    for (int round = 0; round < 10; round++) {
        hero.transform.SetPosition({round % 2 ? 12.0f : 180.0f, 0, 8});
        const glm::ivec2 before = visit.map->currentCenterCoord;
        double quiet = 1e9, worst = 0;
        for (int i = 0; i < 240; i++) {
            const double frame = BestMilliseconds(1, [&] { visit.world.Frame(); });
            if (visit.map->currentCenterCoord == before) {
                quiet = std::min(quiet, frame);
            } else {
                worst = std::max(worst, frame);
            }
        }
        best = std::min(best, worst - quiet);
    }
    return best;
}

// What it adds to the worst frame of the game's logic that the town makes room for an event's fight, and comes back.
MEASURE(event_sink, "ms") {
    constexpr int Rounds = 10, Frames = 180;
    World world;
    Stage::Find("town")->fill(world, {});
    world.Simulate(3);
    const auto worstOf = [&] {
        double worst = 0;
        for (int i = 0; i < Frames; i++) worst = std::max(worst, BestMilliseconds(1, [&] { world.Frame(); }));
        return worst;
    };
    double quiet = 1e9, busy = 1e9;
    for (int round = 0; round < Rounds; round++) {
        quiet = std::min(quiet, worstOf());
        double both = 0;
        for (const EventWith<> change :
             {EventWith<>(EventName::onObjectOnMapDisappear), EventWith<>(EventName::onObjectOnMapAppear)}) {
            EventManager::TriggerEvent(change);
            both = std::max(both, worstOf());
        }
        busy = std::min(busy, both);
    }
    return busy - quiet;
}
