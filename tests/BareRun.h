#pragma once
#include "game/run/Arena.h"
#include "game/run/RunScene.h"
#include "game/save/Progress.h"
#include "game/save/SaveAndLoad.h"

/// A hero on a bare floor, and a player whose progress is kept: stand a TestFolder before it.
inline SaveGameClass& BuildBareRun() {
    CreateProgress().SetActive(true);
    RunScene::Build();
    Arena::BuildFloor({400, 400}).SetActive(true);
    return SaveAndLoad::Instance()->gunSaveClass;
}
