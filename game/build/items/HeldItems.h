#pragma once
#include "game/build/items/WatchfulItem.h"
#include "game/core/EventManager.h"

class PlayerItemsLogicHandler;

// Items whose effect begins when the hero gets them and ends when they go.

/// Switches something on, and with its copy off again.
class SwitchItem : public ItemBase {
public:
    struct Switch {
        EventWith<> on, off;
    };

    explicit SwitchItem(const Switch& events) : events(events) {}

    void ApplyEffect() override;
    void RemoveEffect() override;

private:
    Switch events;
};

/// Heals at once, and whenever a wave begins.
class WaveHealItem : public WatchfulItem {
public:
    explicit WaveHealItem(float EffectValues::*amount) : amount(amount) {}

private:
    float EffectValues::*amount;

    void Begin() override;
    void End() override;
    void Heal();
};

/// Brings somebody or something to the fight; each copy makes more of it.
class SummonerItem : public WatchfulItem {
public:
    struct Summons {
        void (PlayerItemsLogicHandler::*setStatus)(bool);
        EventWith<float> updateStack;
        EventWith<> deactive;
    };

    explicit SummonerItem(const Summons& summons) : summons(summons) {}

private:
    Summons summons;

    void Recount() override;
    void End() override;
    void SetStatus(bool status) const;
};

/// The farther a weapon reaches, the harder it hits.
class EyeOfTheOverseerItem : public WatchfulItem {
    void Begin() override;
    void End() override;
};
