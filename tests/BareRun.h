#pragma once
#include "game/GameScene.h"
#include "game/build/ItemManager.h"
#include "game/build/SkillManager.h"
#include "game/run/ChapterController.h"
#include "game/run/town/Arena.h"
#include "game/save/Progress.h"
#include "game/save/SaveGameClass.h"
#include "game/shop/LoadOutShopGenerator.h"
#include "game/weapons/GameDataContainer.h"

/// A hero on a bare floor, and a player whose progress is kept: stand a TestFolder before it.
inline SaveGameClass& BuildBareRun() {
    CreateProgress().SetActive(true);
    GameScene::Build();
    Arena::BuildFloor({400, 400}).SetActive(true);
    Saved().tutorial_DragToMove_Completed = true;  // nobody has to be taught
    return Saved();
}

/// Each run of the first chapter has this one wave from now on, whatever the game ships: nobody comes unless it says
/// so.
inline void PlayOnly(const SpawnCommand& wave = {.waveDuration = 100}) {
    ChapterController::Instance()->chapterWaveCache[0] = {{1, {wave}}};
}

/// A player's progress, and what the shop asks about it: no fight.
inline SaveGameClass& BuildBareShop() {
    Object& managers = CreateProgress();
    managers.Add<GameDataContainer>();
    managers.Add<ItemManager>();
    managers.Add<SkillManager>();
    managers.Add<LoadOutShopGenerator>();
    managers.SetActive(true);
    return Saved();
}
