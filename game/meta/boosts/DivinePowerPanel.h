#pragma once
#include <array>

#include "engine/interface/Widgets.h"
#include "game/meta/boosts/DivinePowerController.h"

/// The three boosts at home, a card each: what it brings, how far its next level is, and how to use it.
class DivinePowerPanel : public Component {
public:
    static Object& Open();

    void OnCreate() override;

private:
    std::array<Ref<Object>, CountOf<DivinePowerType>> places;

    void ShowCard(DivinePowerType type, float pointsBefore);
    void AddWayToUse(Object& card, DivinePowerType type);
    void Use(DivinePowerType type, DivinePowerController::UpgradeType with);
};
