#include "game/run/Rooms.h"
#include "game/ui/GamePlayUIHandler.h"
#include "game/ui/SoundController.h"
#include "game/ui/StatisticHandler.h"

void Rooms::UI(Object& managers) {
    managers.Add<SoundController>();
    managers.Add<StatisticHandler>();
    Object& display = GamePlayUIHandler::Build();
    display.SetParent(&managers);
    display.SetActive(true);
}
