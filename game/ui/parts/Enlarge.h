#pragma once
#include "engine/interface/Button.h"

/// Whoever presses the picture that belongs to a button means the button. Keys still know only the one.
void Enlarge(Button& button, Object& picture);
