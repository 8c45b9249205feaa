#include "game/GameScene.h"

#include "engine/World.h"
#include "engine/cameras/Camera.h"
#include "engine/physics/Physics.h"
#include "game/Rooms.h"
#include "game/core/Layers.h"
#include "game/devtools/ThriftyBuyer.h"
#include "game/player/DynamicJoystick.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"
#include "game/run/ChapterController.h"
#include "game/run/town/MapGenerator.h"
#include "game/save/Progress.h"
#include "game/save/SaveGameClass.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/home/WeaponSelectHandler.h"

PlayerController& GameScene::Build() {
    Layer::ApplyToPhysics();
    Physics::SetGravity({0, -RunSettings::Shipped().gravity, 0});

    Object& managers = Object::Create("Managers");
    for (const auto addRoom : {Rooms::Run, Rooms::Weapons, Rooms::Player, Rooms::Build, Rooms::Shop, Rooms::Events,
                               Rooms::UI, Rooms::Core, Rooms::Enemies}) {
        addRoom(managers);
    }
    Object& joystick = DynamicJoystick::Build();
    Object& hero = Hero::Build();
    auto& controller = *hero.Get<PlayerController>();
    controller.JoyStick = joystick.FindInChildren<Joystick>();
    Camera::CreateMain();
    Object& cameras = CameraInGameController::Build(hero);

    managers.scene.Build([&] {  // whoever looks for another at his creation finds him
        for (Object* object : {&managers, &joystick, &hero, &cameras}) object->SetActive(true);
    });
    return controller;
}

namespace {
void BuildGame(World& world) {
    Object* town = nullptr;
    world.scene.Build([&] {
        CreateProgress().SetActive(true);
        town = &MapGenerator::Build("town");
        town->SetActive(true);
        GameScene::Build();
    });
    town->Get<MapGenerator>()->WaitUntilWhole(world);
}

void BeginRun(World& world, int wave) {
    auto& run = *ChapterController::Instance();
    run.StartRun(wave);
    while (!run.IsWaveRunning()) world.Frame();
}
}  // namespace

void GameScene::OpenGame(World& world) {
    BuildGame(world);
    const bool isNew = Saved().progression_Run_Counter == 0;
    if (isNew) return BeginRun(world, 1);
    WeaponSelectHandler::Instance()->HandleWeaponSelectInitialCheck();
}

void GameScene::BeginGame(World& world, int wave, int chapter) {
    BuildGame(world);
    if (chapter > 0) Saved().currentChapter_NoLoop = chapter - 1;
    BeginRun(world, wave);
    ThriftyBuyer::CatchUp(wave);
}

void GameScene::BeginBossWave(World& world, int chapter) {
    const auto& chapters = ChapterConfig::Shipped();
    BeginGame(world, chapters[size_t(chapter - 1) % chapters.size()].bossWave, chapter);
    while (!ChapterController::Instance()->isBossWave) world.Frame();
}
