#pragma once
#include "engine/feedback/Feedback.h"

/// A loot box in the arena. It waits for the hero's touch while a wave runs; then he stops, bends over it, and its
/// panel opens.
class SpecialLootBoxTrigger : public Component {
public:
    const int tier;          // 1 to 3
    const bool isEliteDrop;  // else an event has left it

    SpecialLootBoxTrigger(int tier, bool isEliteDrop) : tier(tier), isEliteDrop(isEliteDrop) {}

    static Object& Build(int tier, bool isEliteDrop = true);
    /// The model of a box, closed or open.
    static const std::string& ModelOf(int tier, bool isOpen);

    /// The hero is near.
    void Greet() { reached_FB.Play(); }

    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnTriggerStay(Collider& other) override;

private:
    Feedback reached_FB{*this, "props/lootNear"};
    bool canCheckTrigger = true;  // a wave runs
    bool hasTriggered = false;

    Routine StayInReach();
    bool IsInReach() const;
    void WaitForWave() { canCheckTrigger = false; }
    void StartWave() { canCheckTrigger = true; }
    void Open();
    Routine OpenSlowly();
    void ResetAll();
};
