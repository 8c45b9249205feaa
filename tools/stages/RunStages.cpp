// Whole runs, from any wave on.
#include "engine/core/Text.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/run/RunScene.h"
#include "tools/stages/Stage.h"

STAGE(wave, "a run from any wave on, with its arms: wave 10. The word auto lets the game play itself") {
    int first = 1;
    bool isAutomatic = false;
    for (const std::string& word : words) {
        first = std::max(ParseWhole(word).value_or(first), 1);
        isAutomatic = isAutomatic || word == "auto";
    }
    RunScene::BeginGame(world, first);
    if (!isAutomatic) return;
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(true);
}
