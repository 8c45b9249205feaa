#pragma once
#include <string>

#include "engine/feedback/Feedback.h"
#include "game/core/Singleton.h"

class Announcer;
class ClockFace;
class DangerEdges;
class Group;
class HeroBadge;
class HeroBars;
class Label;
class LevelBar;

/// What the player reads while he fights: how he stands, what the wave brings, and what is about to happen. Only the
/// pause button can be touched, since his thumb lies anywhere.
class GamePlayUIHandler : public Singleton<GamePlayUIHandler> {
public:
    // As they are shown
    float currentPlayerHP = 0, maxHP = 0;
    float currentPlayerShield = 0, maxShield = 0;
    int killCounter = 0;         // enemies of this run
    bool isLowHPActive = false;  // the player is warned

    Feedback gamePlaySetUp_On_FB{*this, "display/comes"}, gamePlaySetUp_Off_FB{*this, "display/leaves"};
    Feedback loseHealth_FB{*this, "display/loseHealth"}, lowHealthWarning_FB{*this, "display/lowHealth"};
    Feedback maxHP_Increase_FB{*this, "display/moreHealth"};
    Feedback killCount_FB{*this, "display/kill"}, expCount_FB{*this, "display/experience"};
    Feedback waveStart_FB{*this, "display/wave"}, timer_Counter_5SLeft_FB{*this, "display/lastSeconds"};

    /// On a sheet of its own, switched off.
    static Object& Build();

    // What happens, and what to do: in yellow
    static void ActiveAnyMessage(const std::string& message);
    /// A moment after a wave's start, how long it will last.
    static void DelayActiveSurviveMessage(float secs);
    // Who comes, and what threatens: in red
    static void ActiveAnyMessage_RedMessage(const std::string& message);
    static void ActiveInComingElite_Message();
    static void ActiveIncomingHorde_Message();
    static void ActiveIncomingBoss_Message();
    static void ActiveMutatedZombieAppear_Message();
    static void ActiveBossRage_Message();
    static void ActiveHordeRage_Message();
    static void ActiveWaveComplete_Message();
    /// With the picture of a model, if it has one.
    static void ActiveEventComplete_Message(std::string_view name, std::string_view description,
                                            std::string_view model);

    /// What the wave's clock says, every second; the last three stand large over the fight.
    static void UpdateTimerUI(float time);
    static void ClearTimerUI();
    static void UpdateEXPBar(float start, float end, bool leveledUp);

    /// Leaves the picture to a shot of the camera.
    static void SetVisible(bool visible);

    const std::string& RedMessage() const;

    /// Stops a fight that runs, as its button does.
    void Pause();

    void OnCreate() override;
    void OnApplicationPause() override;
    void OnUpdate() override;

private:
    Ref<Group> readings;
    Ref<HeroBadge> hero;
    Ref<HeroBars> playerWorldSpaceCanvas;
    Ref<LevelBar> level;
    Ref<ClockFace> clock;
    Ref<DangerEdges> danger;
    Ref<Announcer> announcer;
    Ref<Label> killCounter_Txt, expCounter_Txt;
    Ref<Object> pause_Btn;
    int shownKills = -1, shownMaterials = -1;
    bool isInRun = false;
    RoutineHandle worldSpaceHealthBarRoutine;

    bool IsFightRunning() const;
    void OpenPause();

    void AddReadings();
    void AddCounters(Object& sheet);
    void AddPauseButton(Object& sheet);

    void RegisterEvents();
    void StartWave();
    void Come();
    void Leave();
    void ResetAll();
    void UpdateHealthBar(float currentHP);
    void WarnOfDeath();
    void UpdateShieldBar(float currentShield);
    void UpdateKillCounter();
    void ShowCounters();

    void ShowHeroBars();
    void HideHeroBars();
    void LeaveViewToBoss();
    void SetMiddleFree(bool isFree);
    void LeaveViewToVictor();
    void ReturnToFight();
    Routine ShowHeroBarsSoon();
};
