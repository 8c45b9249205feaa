#include "game/run/Rooms.h"
#include "game/ui/SoundController.h"

void Rooms::UI(Object& managers) {
    managers.Add<SoundController>();
}
