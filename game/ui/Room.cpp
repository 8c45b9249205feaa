#include "game/run/Rooms.h"
#include "game/ui/GamePlayUIHandler.h"
#include "game/ui/SoundController.h"
#include "game/ui/WaveDisplay.h"

void Rooms::UI(Object& managers) {
    managers.Add<SoundController>();
    managers.Add<GamePlayUIHandler>();
    managers.Add<WaveDisplay>();
}
