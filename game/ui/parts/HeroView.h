#pragma once
#include <string>

#include "engine/interface/ModelView.h"
#include "engine/interface/Widgets.h"

/// The hero within a panel, who holds up what he carries: models of weapons, or nothing. His hands are so many metres
/// from his middle.
ModelView& ShowHero(Object& parent, const Place& place, const std::string& left, const std::string& right,
                    float spread = 1.4f);
