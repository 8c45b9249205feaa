#pragma once
#include "engine/interface/Button.h"

// Many press the picture that belongs to a button. Keys know only the one.

/// They mean the button.
void Enlarge(Button& button, Object& picture);
/// They are shown where it is: money is at stake, or they only wanted to stop a list.
void PointOut(Button& button, Object& picture);
