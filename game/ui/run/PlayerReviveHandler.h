#pragma once
#include "game/core/Singleton.h"

class ReviveOffer;

/// Offers another life when the last one is gone, once in each run. Whoever declines has lost.
class PlayerReviveHandler : public Singleton<PlayerReviveHandler> {
public:
    static constexpr int Price = 50, Seconds = 15;

    bool hasReviveOneTime = false;  // the offer has been made
    int countDownMaxTime = Seconds;
    bool isOnShop = false;  // the clock waits

    void CheckAndActivePanel();
    /// The life is paid for.
    void RevivePlayer();
    void TriggerDeath();

    void OnCreate() override;

private:
    Ref<ReviveOffer> revive_Panel;

    Routine CountDownToDeath();
    void ShowPanel();
    void ShowSeconds();
    void ShowGems();
    void PayWithGems();
    void WatchAdvert();
    void OpenShop();
    void LeaveShop();
    Routine BringBack();
    void ResetAll();
};
