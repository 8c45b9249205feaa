#pragma once
#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"

/// What the player sees while he pauses: how the run stands, what the hero can do and what he holds.
class StatisticHandler : public Singleton<StatisticHandler> {
public:
    static constexpr const char* PauseReason = "pause";

    Ref<Button> resume_Btn, quitRun_Btn;
    Ref<Button> openLoadOutPanel_Btn, openUpgradePanel_Btn;  // the two tabs
    Ref<Button> quit_Yes_Btn, quit_No_Btn;                   // while he is asked

    /// Once time stands still.
    void Show();
    void Resume();

    void OnCreate() override;

private:
    Ref<Object> statistic_Panel, quitPopUp_Panel;

    Ref<Object> loadOut_ScrollView, skillUpgrade_ScrollView;
    bool isUpgradeOpen = false;  // the tab of the skills

    void AddTabs(Object& page);
    void OpenTab(bool isUpgrade);
    void AskForQuit();
    void Stay();
    void Quit();
    void Close();
};
