#pragma once
#include <array>

#include "engine/interface/Widgets.h"
#include "game/meta/market/ShopIAPController.h"

/// The shop at home: what is free above, coins for gems below. In a run it opens over everything else.
class MarketPanel : public Component {
public:
    static Object& Open();

    void OnCreate() override;
    void OnUpdate() override;

private:
    struct FreeCard {
        const ShopIAPController::FreePack* pack = nullptr;
        Ref<Object> take, clock;
        Ref<Label> left, time;
        int wait = -1;  // seconds, as it is written
    };
    std::array<FreeCard, 2> free;
    std::vector<Ref<Plate>> prices;  // of the exchanges

    void AddFreePack(Object& parent, FreeCard& card);
    void AddExchange(Object& parent, size_t offer);
    void ShowPrices();
    static void ShowFree(FreeCard& card);
    static void Take(const ShopIAPController::FreePack& pack);
};
