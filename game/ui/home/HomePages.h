#pragma once
#include <string>

#include "engine/interface/Fold.h"

enum class PanelType_UI;

/// Pages that open from home. The street stands still and dark behind them; they are switched off at first, and Escape
/// leads back.
namespace HomePages {
/// It lies within home's frame: above it the purse, below it the places to go.
Fold& CreateFramed(const std::string& name);
/// It covers all of home, and shows the purse itself.
Fold& CreateCovering(const std::string& name, PanelType_UI type);

/// Back home, with the sound for it.
void Leave(PanelType_UI type);
}  // namespace HomePages
