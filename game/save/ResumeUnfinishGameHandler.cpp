#include "game/save/ResumeUnfinishGameHandler.h"

#include "game/save/SaveGameClass.h"

void ResumeUnfinishGameHandler::SaveGameProgression() {
    KeepSaved();
}
