#pragma once
#include "engine/World.h"
#include "game/save/Progress.h"
#include "game/save/SaveAndLoad.h"

/// The game as far as the save is concerned: from its start to its end, reading and writing the test's folder.
class Launch {
public:
    World world;
    SaveAndLoad& component;
    SaveGameClass& save;

    Launch() : component(Start()), save(component.gunSaveClass) {}

private:
    static SaveAndLoad& Start() {
        CreateProgress().SetActive(true);
        return *SaveAndLoad::Instance();
    }
};
