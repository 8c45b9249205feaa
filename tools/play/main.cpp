#include "engine/app/App.h"
#include "engine/scene/Object.h"
#include "game/run/ChapterController.h"
#include "game/run/MapGenerator.h"
#include "game/run/RunScene.h"
#include "game/save/Progress.h"

namespace {
void Fill(World& world) {
    Object* town = nullptr;
    world.scene.Build([&] {
        CreateProgress().SetActive(true);
        town = &MapGenerator::Build("town");
        town->SetActive(true);
        RunScene::Build();
    });
    town->Get<MapGenerator>()->WaitUntilWhole(world);
    ChapterController::Instance()->StartRun();
}
}  // namespace

int main(int count, char** words) {
    int exitCode = 0;
    const auto options = Options::Parse({.program = "./play"}, count, words, exitCode);
    return options ? App::Run(*options, Fill) : exitCode;
}
