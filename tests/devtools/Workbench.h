#pragma once
#include "engine/World.h"
#include "game/Rooms.h"
#include "game/devtools/training/TrainingRoomController.h"
#include "game/enemies/UpdateManager.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"
#include "game/weapons/GameManager.h"
#include "tests/BareRun.h"
#include "tests/TestFolder.h"

/// A hero on a bare floor, and the designers' tools.
class Workbench {
    const TestFolder saves;

public:
    World world;
    SaveGameClass& save = BuildBareRun();
    PlayerController& hero = *PlayerController::Instance();

    Workbench() {
        Object& tools = Object::Create("Tools");
        Rooms::Tools(tools);
        tools.SetActive(true);
        world.Frame();
    }
    void Begin(bool isTraining) {
        GameManager::Instance()->isTrainingRoom = isTraining;
        ChapterController::Instance()->StartRun(1);
        world.Simulate(4);
    }
};

/// The same, in the training room.
class TrainingRun : public Workbench {
public:
    TrainingRoomController& room = *TrainingRoomController::Instance();

    TrainingRun() {
        Begin(true);
        room.selectedEnemies = {ZombiesNameEnum::Melee_Zombie_Green};
        room.playerHP_Override = 10000;
        room.spawnIntervalMax = 0.5f;
    }
};
