#include "game/save/ResumeUnfinishGameHandler.h"

#include "game/save/SaveAndLoad.h"

void ResumeUnfinishGameHandler::SaveGameProgression() {
    if (auto* save = SaveAndLoad::Instance()) save->Save();
}
