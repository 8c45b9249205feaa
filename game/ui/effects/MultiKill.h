#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/Singleton.h"

/// When many fall at once, everybody has a moment to enjoy it, and nothing hurts the hero meanwhile.
class MultiKill : public Singleton<MultiKill> {
public:
    int triggerKillCountThreshold = 40;    // about once a minute in late waves
    float maxTimer_MultiKillCoolDown = 1;  // seconds in which they have to fall
    float multiKill_ActiveDuration = 2, coolDown_MultiKillCamera = 10;

    /// In the moment itself, and for a while after it, no kill counts.
    bool IsHappening() const { return moment.IsRunning(); }

    void OnCreate() override;
    void OnUpdate() override;

private:
    Feedback multiKill_FB{*this, "camera/kill"};
    int killCount = 0;
    float timer_MultiKill = 0;
    RoutineHandle moment;

    void RegisterKill(Object& enemy);
    void ResetTimer() { timer_MultiKill = 0; }
    void MakeWay();
    void EndRun();
    void EndMoment();
    Routine Celebrate();
};
