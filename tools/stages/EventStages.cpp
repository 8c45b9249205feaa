// What upsets a wave. Events add themselves to the list: see EventStages.h.
#include "tools/stages/EventStages.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <vector>

#include "game/GameScene.h"
#include "game/devtools/AutomaticPlayer.h"

namespace {
std::vector<const EventStage*>& Known() {
    static std::vector<const EventStage*> stages;
    return stages;
}
}  // namespace

EventStage::EventStage(const char* word, const char* shows, void (*begin)(), int chapter, int wave)
    : word(word), shows(shows), begin(begin), chapter(chapter), wave(wave) {
    Known().push_back(this);
}

STAGE(events, "what upsets a wave; say which, or several. The word auto lets the game play itself") {
    const auto isSaid = [&](std::string_view word) { return std::ranges::find(words, word) != words.end(); };
    std::vector<const EventStage*> said;
    std::ranges::copy_if(Known(), std::back_inserter(said), isSaid, &EventStage::word);
    if (said.empty()) {
        for (const EventStage* one : Known()) std::printf("events %-12s %s\n", one->word, one->shows);
        return;
    }
    GameScene::BeginGame(world, said[0]->wave, said[0]->chapter);
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(isSaid("auto"));
    world.Simulate(3);
    for (const EventStage* event : said) event->begin();
}
