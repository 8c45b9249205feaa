#pragma once
#include <string>

#include "game/core/Singleton.h"

/// Reports how runs go: where they begin, what the hero is like at each wave, and how it ends.
class RunAnalytics : public Singleton<RunAnalytics> {
public:
    void LogEvent_WaveFinish(bool isWonThisWave) const;
    /// Before the run's rewards are paid.
    void LogEvent_ChapterFinish(bool isWon) const;

    void OnCreate() override;

private:
    int currentChapterID = 0;  // how often the chapters have begun anew

    void BeginRun();
    void BeginWave();
    void LogChapterStart() const;
    void LogWaveStart() const;
    std::string BuildChapterId() const;
};
