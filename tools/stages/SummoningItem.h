#pragma once
#include <span>
#include <string_view>

#include "game/build/allies/PlayerItemsLogicHandler.h"
#include "game/core/EventManager.h"

/// An item that brings somebody or something to the fight, and how the fight learns that the hero holds it.
struct SummoningItem {
    std::string_view name;
    void (PlayerItemsLogicHandler::*setStatus)(bool);
    EventWith<float> updateStack;
    EventWith<> deactive;

    static std::span<const SummoningItem> All();
    /// As if he had bought so many, or sold the last one.
    void Hold(int copies) const;
};
