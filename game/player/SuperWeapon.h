#pragma once
#include <array>

#include "engine/feedback/Feedback.h"
#include "engine/scene/Object.h"

/// The super weapon: for five seconds a jet of fire from each hand burns whoever stands before the hero.
class SuperWeapon : public Component {
public:
    Feedback superWeaponActive_FB{*this, "hero/superWeapon"}, superWeaponDeActive_FB{*this, "hero/superWeaponEnd"};

    void OnCreate() override;
    void OnStart() override;

private:
    std::array<Ref<Object>, 2> jets;  // one in each hand
    RoutineHandle burning;
    bool isSuperActive = false;

    void ActiveSuperWeapon();
    Routine Burn();
    void BurnWhoeverIsAhead() const;
    void Show(bool on);
    void EndRun();
};
