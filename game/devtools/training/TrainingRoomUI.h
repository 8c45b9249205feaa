#pragma once
#include <string>
#include <vector>

#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"
#include "game/devtools/training/TrainingSettings.h"

class WeaponSelectPanel;

/// Leads into the training room, where testers choose who comes and how, and take whatever they like from a free shop.
class TrainingRoomUI : public Singleton<TrainingRoomUI> {
public:
    /// As the panel shows them; a test takes them over when it begins.
    TrainingSettings settings;

    TrainingRoomUI();

    bool IsOpen() const { return uiPanel; }
    /// The settings of a test; the fight waits meanwhile.
    void ToggleUIPanel();
    void ToggleItemBuyPanel(bool status);

    void OnStartTestClicked();
    void OnStopTestClicked();
    /// A fight against a boss needs other numbers than one against a crowd.
    void OnSpawnBossToggled(bool isOn);

    void OnStart() override;
    void OnUpdate() override;

private:
    struct Who {
        Ref<Button> badge;
        ZombiesNameEnum kind{};
        int chapter = -1;  // of a boss
    };

    Ref<Object> uiPanel, itemBuy_Panel;
    Ref<Button> toggleUIBtn, toggleItemBuyPanel_Btn;
    std::vector<Who> badges;
    std::vector<Callback<void()>> shows;  // each brings a field up to date

    void AddDoor(WeaponSelectPanel& panel);
    void Close();
    void CloseAll();
    void ShowAll();
    void AddWho(Object& page);
    void AddBadge(Object& grid, const std::string& model, const Who& who);
    bool IsChosen(const Who& who) const;
    void Choose(const Who& who);
    void AddHow(Object& page);
    template <class Number>
    void AddNumber(Object& line, const char* name, Number TrainingSettings::*value);
    template <class Enum>
    void AddChoice(Object& lines, const char* name, Enum TrainingSettings::*value);
    void AddSwitch(Object& line, const char* name, bool TrainingSettings::*value);
    void AddEvents(Object& lines);
};
