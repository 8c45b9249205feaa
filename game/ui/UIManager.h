#pragma once
#include "engine/scene/Object.h"
#include "game/core/Singleton.h"

enum class PanelType_UI {
    HomePanel,
    WeaponSelectPanel,
    PowerPanel,
    ShopPanel,
    GamePlay,
    Setting,
    Dailylogin,
    DivinePower,
    QuestPanel,
};

/// Opens and closes the game's panels. So far it only remembers which one is open.
class UIManager : public Singleton<UIManager> {
public:
    PanelType_UI currentPanel = PanelType_UI::HomePanel;
    bool isResettingToHome = false;
    Ref<Object> powerUpButton, divinePowerButton, dailyLoginButton;

    /// The shop for gems, over whatever is open. So far it has nothing to sell, and says so.
    static void OpenShopInGame();
    void ShowPanel(PanelType_UI panelType, bool /*turnOffOtherPanel*/) { currentPanel = panelType; }
};
