#pragma once
#include "engine/interface/Widgets.h"

/// The hero is down, and another life is on offer for as long as a clock runs.
class ReviveOffer : public Component {
public:
    Ref<Button> reviveByAds_Btn, reviveByDiamond_Btn, noThanks_Btn, openShop_Btn;
    Ref<Label> gemQuantity_Txt;
    Ref<Dial> countDown;

    /// Complete, but switched off.
    static ReviveOffer& Create(int price);

    void Open();
    /// Shrinks away.
    void Close();
    void SetUsable(bool usable);

    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Object> pages;
};
