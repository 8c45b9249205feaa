#pragma once
#include "engine/core/Callback.h"
#include "engine/scene/Object.h"
#include "game/weapons/Hands.h"

/// Two of a kind meet and become one of the next tier; at the highest one, the weapon evolves. Over whatever is open,
/// until the player has seen enough.
Object& ShowMerge(const HeldWeapon& weapon, Callback<void()> onClose);
