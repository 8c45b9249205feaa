#pragma once
#include "game/ui/home/ChapterCard.h"

/// Shows at a run's start which chapter it is, and after a victory how the next one takes its place. The home screen
/// will do so once it is there.
class ChapterIntro : public Component {
public:
    void OnCreate() override;

private:
    Ref<Object> screen;
    Ref<ChapterCard> card;
    ChapterCard::Face last;
    RoutineHandle showing;

    void Show();
    Routine Hide();
};
