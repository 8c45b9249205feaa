#pragma once
#include "game/ui/parts/HeroOffer.h"

/// Some health for another strength.
class EvilTradeOffPanel : public HeroOffer {
public:
    struct Trade {
        int loss = 0;  // of his health at its most
        std::string gain, name, model;
    };

    /// Complete, but switched off.
    static EvilTradeOffPanel& Create(const Trade& trade);
};
