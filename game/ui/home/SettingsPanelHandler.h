#pragma once
#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"

/// The player's choices: music, sounds, a fine picture and vibration. It opens at home and from the pause of a run.
class SettingsPanelHandler : public Singleton<SettingsPanelHandler> {
public:
    Ref<Object> settingPanel;
    Ref<Toggle> musicBtn, vfxBtn, qualityBtn, hapticBtn, reportsBtn;

    void Open();
    void Close();
    /// Makes all of them hold, as when a run begins.
    void ApplyAllSettingsOnStart();

    void OnCreate() override;

private:
    void AddSwitches(Object& sheet);
    static void AddContacts(Object& sheet);
};
