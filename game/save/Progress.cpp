#include "game/save/Progress.h"

#include "game/save/PlayerProgressionManager.h"
#include "game/save/ProgressionController.h"
#include "game/save/SaveAndLoad.h"

Object& CreateProgress() {
    Object& progress = Object::Create("Progress");
    progress.Add<SaveAndLoad>();  // first: whoever comes later finds it read
    progress.Add<ProgressionController>();
    progress.Add<PlayerProgressionManager>();
    return progress;
}
