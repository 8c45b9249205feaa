#pragma once
#include "engine/tween/Tween.h"

// How elements come onto a screen. In real time, for the game mostly stands still behind them.

/// Out of nothing, or out of another size, a little too far and back.
Tween PopIn(Object& element, float delay = 0, float seconds = 0.25f, float from = 0);
/// Large and pale at first, it falls onto the page.
Tween SlamIn(Object& element, float delay, float seconds = 0.15f, float from = 2.5f);
