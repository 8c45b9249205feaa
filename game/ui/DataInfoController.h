#pragma once
#include "engine/scene/Object.h"
#include "game/core/Singleton.h"

struct WeaponAttributes;
struct WeaponInfoContainer;

/// Opens a card with all about one thing, over whatever asked for it.
class DataInfoController : public Singleton<DataInfoController> {
public:
    /// What it does at this tier, and what each further one adds.
    void ShowWeaponInfoPanel(const WeaponAttributes& weapon, int tier);

private:
    Ref<Object> weaponInfo_Panel;

    void Close();
};
