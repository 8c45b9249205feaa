#include "game/Rooms.h"
#include "game/ui/Curtain.h"
#include "game/ui/DataInfoController.h"
#include "game/ui/PitchController.h"
#include "game/ui/ScreenEffectController.h"
#include "game/ui/SoundController.h"
#include "game/ui/UIManager.h"
#include "game/ui/effects/BeatManager.h"
#include "game/ui/effects/KillBeatSystem.h"
#include "game/ui/effects/MultiKill.h"
#include "game/ui/home/ConsentHandler.h"
#include "game/ui/home/EarlyAccessWarningHandler.h"
#include "game/ui/home/GameRatingHandler.h"
#include "game/ui/home/SettingsPanelHandler.h"
#include "game/ui/home/UnlockPopupManager.h"
#include "game/ui/home/WeaponSelectHandler.h"
#include "game/ui/lessons/TutorialHandler.h"
#include "game/ui/run/GamePlayUIHandler.h"
#include "game/ui/run/PlayerReviveHandler.h"
#include "game/ui/run/RewardMonitorOnRun.h"
#include "game/ui/run/StatisticHandler.h"
#include "game/ui/run/WinLoseStatsHandler.h"

void Rooms::UI(Object& managers) {
    managers.Add<SoundController>();
    managers.Add<PitchController>();
    managers.Add<UIManager>();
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
    managers.Add<DataInfoController>();
    managers.Add<RewardMonitorOnRun>();
    managers.Add<PlayerReviveHandler>();
    managers.Add<WeaponSelectHandler>();
    managers.Add<WinLoseStatsHandler>();
    managers.Add<UnlockPopupManager>();
    managers.Add<TutorialHandler>();
    managers.Add<EarlyAccessWarningHandler>();
    managers.Add<GameRatingHandler>();
    managers.Add<ConsentHandler>();
    managers.Add<SettingsPanelHandler>();
}
