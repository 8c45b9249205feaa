#pragma once
#include "game/core/Singleton.h"

/// Keeps the run that is being played in the save. So far it only writes the file: nobody offers to go on with a run.
class ResumeUnfinishGameHandler : public Singleton<ResumeUnfinishGameHandler> {
public:
    bool hasPressResume = false;  // this run goes on from the save

    static void SaveGameProgression();
    static bool IsResumed() { return Instance() && Instance()->hasPressResume; }
};
