#include "game/run/Rooms.h"
#include "game/services/AdsController.h"
#include "game/ui/ChapterIntro.h"
#include "game/ui/Curtain.h"
#include "game/ui/DataInfoController.h"
#include "game/ui/GamePlayUIHandler.h"
#include "game/ui/PlayerReviveHandler.h"
#include "game/ui/RewardMonitorOnRun.h"
#include "game/ui/ScreenEffectController.h"
#include "game/ui/SoundController.h"
#include "game/ui/StatisticHandler.h"
#include "game/ui/WeaponSelectHandler.h"
#include "game/ui/WinLoseStatsHandler.h"
#include "game/ui/effects/BeatManager.h"
#include "game/ui/effects/KillBeatSystem.h"
#include "game/ui/effects/MultiKill.h"

void Rooms::UI(Object& managers) {
    managers.Add<SoundController>();
    managers.Add<StatisticHandler>();
    Object& display = GamePlayUIHandler::Build();
    display.SetParent(&managers);
    display.SetActive(true);
    Object& effects = ScreenEffectController::Build();
    effects.SetParent(&managers);
    effects.SetActive(true);
    managers.Add<MultiKill>();
    managers.Add<BeatManager>();
    managers.Add<KillBeatSystem>();
    managers.Add<Curtain>();
    managers.Add<AdsController>();
    managers.Add<DataInfoController>();
    managers.Add<RewardMonitorOnRun>();
    managers.Add<PlayerReviveHandler>();
    managers.Add<WeaponSelectHandler>();
    managers.Add<WinLoseStatsHandler>();
    managers.Add<ChapterIntro>();
}
