#pragma once
#include <string>
#include <vector>

#include "game/ui/parts/PriceTag.h"
#include "game/ui/parts/Tiers.h"

/// What the card of a skill, weapon or item says.
struct CardFace {
    struct Change {
        std::string what, to, from;
        bool isWorse = false;

        bool operator==(const Change&) const = default;
    };

    std::string model, name;
    int tier = 0;
    std::vector<Change> changes;  // three at most: the fewer, the larger they are written
    std::string text;             // where nothing can be counted
    int stars = 0;                // of a skill, five at most
    std::string note;             // below the rest, such as how many can be carried

    bool operator==(const CardFace&) const = default;
};

/// The one card of the whole game. Its upper half catches the eye, its lower half is read, and each corner has one job:
/// top left a sticker, top right all about the thing, and across the lower edge the deal.
namespace Card {
constexpr Vec2 Size{326, 660};
constexpr float Above = 56, Below = 72;  // how far its picture and its deal reach out of it

Object& Add(Object& parent, const CardFace& face);
/// How far a skill has come, on a bright page. As high as their place.
void AddStars(Object& page, int count, const Place& place);
/// Opens all about the thing on the card.
Button& AddInfo(Object& card, int tier);
/// What is said across the lower edge: what the card will do, or costs.
Button& AddDeal(Object& card, std::string_view text, const Shades& colors);
/// The same beside a lock, which keeps the card for the next roll.
struct Sale {
    Button &buy, &lock;
};
Sale AddSale(Object& card, const Price& price, const Price& lock);
/// Which weapon a skill completes, and what becomes of it.
Button& AddEvolution(Object& card, const std::string& weapon, const std::string& becomes);
/// Still legible, but not within reach.
void Dim(Object& card);
}  // namespace Card
