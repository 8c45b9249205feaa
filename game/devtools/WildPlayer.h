#pragma once
#include <string>

#include "engine/core/Random.h"

class World;

/// Plays run after run as a cat or a child would: presses whatever there is, at the worst moments. After each stretch
/// he calms down, and must always find a way to fight on. The same seed plays the same.
class WildPlayer {
public:
    explicit WildPlayer(uint64_t seed) : seed(seed), chance(seed) {}

    /// For so many seconds. Says what went wrong, or nothing.
    std::string Play(double seconds);

private:
    const uint64_t seed;
    Random chance;
    std::string fault;
    bool wasInShop = false;
    double money = 0, goods = 0;
    bool wasAtHome = false;
    int coins = 0, gems = 0, rewards = 0;
    Vec2 place{0.5f};  // where he pressed last, as a share of the screen

    void PlayUntil(World& world, double end);
    void Rage(World& world);
    void CalmDown(World& world);
    void GoOn();
    void Frame(World& world);

    void DoAnything(World& world);
    void Touch();
    void PressKeys();
    void LookAway(World& world);
    void TurnWindow();
    void LetFateStrike();
    /// Where one would press: mostly on a button.
    Vec2 AnyPlace();
    void CheckScreens();
    void CheckTrade();
    void CheckPurse();
    void CheckSave();
};
