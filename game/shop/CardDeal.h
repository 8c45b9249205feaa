#pragma once

/// With what the player could get a card now.
enum class BuyWith { Price, GemShop, Advert, Nothing };
/// What becomes of a weapon once it is his.
enum class BuyHow { Take, Merge, MakeRoomFirst };

/// All that decides about a weapon's card. Run items never fill the hands.
struct CardSituation {
    bool isFull = false;       // both hands
    bool isMergeable = false;  // with a weapon that is held
    bool isPremium = false;    // paid with gems
    bool isAffordable = false;
    bool canWatchAds = false;
};

struct CardDeal {
    BuyWith with = BuyWith::Nothing;
    BuyHow how = BuyHow::Take;

    static constexpr CardDeal For(const CardSituation& card) {
        const BuyWith unaffordable = card.isPremium     ? BuyWith::GemShop
                                     : card.canWatchAds ? BuyWith::Advert
                                                        : BuyWith::Nothing;
        return {card.isAffordable ? BuyWith::Price : unaffordable, !card.isFull       ? BuyHow::Take
                                                                   : card.isMergeable ? BuyHow::Merge
                                                                                      : BuyHow::MakeRoomFirst};
    }
    bool operator==(const CardDeal&) const = default;
};
