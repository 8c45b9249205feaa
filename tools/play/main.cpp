#include "engine/app/App.h"
#include "engine/scene/Object.h"
#include "game/run/Arena.h"
#include "game/run/ChapterController.h"
#include "game/run/RunScene.h"
#include "game/save/Progress.h"

namespace {
void Fill(World& world) {
    world.scene.Build([] {
        CreateProgress().SetActive(true);
        Arena::Build("yard");
        RunScene::Build();
    });
    ChapterController::Instance()->StartRun();
}
}  // namespace

int main(int count, char** words) {
    int exitCode = 0;
    const auto options = Options::Parse({.program = "./play"}, count, words, exitCode);
    return options ? App::Run(*options, Fill) : exitCode;
}
