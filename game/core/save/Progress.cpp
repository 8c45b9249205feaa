#include "game/core/save/Progress.h"

#include "game/core/save/PlayerProgressionManager.h"
#include "game/core/save/ProgressionController.h"
#include "game/core/save/SaveAndLoad.h"

Object& CreateProgress() {
    Object& progress = Object::Create("Progress");
    progress.Add<SaveAndLoad>();  // first: whoever comes later finds it read
    progress.Add<ProgressionController>();
    progress.Add<PlayerProgressionManager>();
    return progress;
}
