#pragma once
#include "engine/scene/Object.h"
#include "game/core/Singleton.h"

class ItemBase;
struct WeaponAttributes;

enum class SkillList : int;

/// Opens a card with all about one thing, over whatever asked for it.
class DataInfoController : public Singleton<DataInfoController> {
public:
    /// What it does at this tier, and what each further one adds.
    void ShowWeaponInfoPanel(const WeaponAttributes& weapon, int tier);
    /// What its card has no room for.
    void ShowItemInfoPanel(const ItemBase& item);
    /// What each of its levels brings.
    void ShowSkillInfoPanel(SkillList skill, int currentTier);

private:
    Ref<Object> info_Panel;

    Object& Open(const std::string& name, const std::string& model, int tier);
    void Close();
};
