#include "game/GameScene.h"

#include "engine/World.h"
#include "game/SceneBuilder.h"
#include "game/devtools/ThriftyBuyer.h"
#include "game/player/PlayerController.h"
#include "game/run/ChapterController.h"
#include "game/run/town/MapGenerator.h"
#include "game/save/SaveGameClass.h"
#include "game/ui/home/LoadingController.h"

PlayerController& GameScene::Build() {
    SceneBuilder scene(false);
    while (scene.Step()) {
    }
    return *scene.hero;
}

void GameScene::OpenGame(World&) {
    LoadingController::Build().ActiveLoadingScreen();
}

void GameScene::BeginGame(World& world, int wave, int chapter, int tiers) {
    SceneBuilder scene(true);
    while (scene.Step()) {
    }
    scene.town->Get<MapGenerator>()->WaitUntilWhole(world);
    Saved().tutorial_DragToMove_Completed = true;  // nobody is here to be taught
    if (chapter > 0) Saved().currentChapter_NoLoop = chapter - 1;
    ThriftyBuyer::HavePowerUps(tiers);
    auto& run = *ChapterController::Instance();
    run.StartRun(wave);
    while (!run.IsWaveRunning()) world.Frame();
    ThriftyBuyer::CatchUp(wave);
}

void GameScene::BeginBossWave(World& world, int chapter) {
    BeginGame(world, ChapterConfig::Of(chapter).bossWave, chapter);
    while (!ChapterController::Instance()->isBossWave) world.Frame();
}
