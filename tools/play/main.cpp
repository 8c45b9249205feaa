#include "engine/app/App.h"
#include "game/GameScene.h"

int main(int count, char** words) {
    int exitCode = 0;
    const auto options = Options::Parse({.program = "./play"}, count, words, exitCode);
    return options ? App::Run(*options, [](World& world) { GameScene::OpenGame(world); }) : exitCode;
}
