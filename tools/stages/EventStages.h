#pragma once
#include "tools/stages/Stage.h"

/// What `./stage events WORD` plays, from its warning to its end. Each subject adds its own in a file of its own:
/// const EventStage rift{"rift", "a rift opens", [] { SpecialEventController::Instance()->ActiveEvent(...); }};
struct EventStage {
    const char* word;
    const char* shows;
    void (*begin)();  // some seconds into a wave
    int chapter = 1, wave = 8;

    EventStage(const char* word, const char* shows, void (*begin)(), int chapter = 1, int wave = 8);
};
