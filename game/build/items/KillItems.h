#pragma once
#include <string>

#include "game/build/items/WatchfulItem.h"

class Object;
struct Blow;

// Items that answer the death of enemies.

/// Grows with every so many kills, until the wave ends.
class StreakItem : public WatchfulItem {
public:
    struct Words {
        std::string gain, reset;
    };

    explicit StreakItem(const Words& words) : words(words) {}

private:
    Words words;

    void Begin() override;
    void End() override;
    void Gain();
    void ResetStatsToOriginal();
};

/// Some of the dead take their neighbours with them, and with ten copies all do.
class ExplodeOnDeathItem : public WatchfulItem {
    void Begin() override;
    void End() override;
    void Explode(Object& enemy);
    static void HurtNeighbours(const Object& enemy, const Blow& blow);
};
