#pragma once
#include "game/ui/lessons/TutorialAnimationSequenceHandler.h"

/// The two films of a player's first run.
namespace LessonFilms {
TutorialAnimationSequenceHandler& PlayLevels(Callback<void()> onEnd);
TutorialAnimationSequenceHandler& PlayShop(Callback<void()> onEnd);
}  // namespace LessonFilms
