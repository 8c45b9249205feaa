#pragma once
#include "game/ui/parts/HeroOffer.h"

/// Full health is on offer to somebody who is wounded.
class AngelBlessingPanel : public HeroOffer {
public:
    Ref<Gauge> healthBar_Img;
    Ref<Label> HPDisplay_Txt;

    /// Complete, but switched off.
    static AngelBlessingPanel& Create(int price);
    void SetHealth(float health, float most);
    /// The same, but the bar rises to it.
    void FillUpTo(float health, float most);
};
