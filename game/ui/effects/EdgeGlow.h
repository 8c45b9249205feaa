#pragma once
#include "engine/interface/Widgets.h"

/// Light along the edges of the whole picture. How strong it is says the alpha of its colour.
namespace EdgeGlow {
Image& Add(Object& canvas, const Color& color);
}
