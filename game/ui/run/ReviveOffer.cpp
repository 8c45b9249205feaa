#include "game/ui/run/ReviveOffer.h"

#include "game/ui/parts/PriceTag.h"

ReviveOffer& ReviveOffer::Create(int price) {
    auto& offer = Build<ReviveOffer>(
        {.name = "Revive", .headline = "GET UP!", .accept = Written({Payment::Gems, price}), .isLastChance = true});
    offer.countDown = Widgets::Countdown(*offer.page, {.hangs = Down, .at = {0, 690}, .size = Vec2(270)});
    offer.AddGems();
    return offer;
}
