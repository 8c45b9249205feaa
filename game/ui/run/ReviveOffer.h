#pragma once
#include "game/ui/parts/HeroOffer.h"

/// The hero is down, and another life is on offer for as long as a clock runs.
class ReviveOffer : public HeroOffer {
public:
    Ref<Dial> countDown;

    /// Complete, but switched off.
    static ReviveOffer& Create(int price);
};
