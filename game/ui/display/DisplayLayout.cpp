#include "game/ui/display/DisplayLayout.h"

#include "game/ui/display/BossFightElementController.h"
#include "game/ui/display/ClockFace.h"

void DisplayLayout::Arrange() {
    constexpr Vec2 Room{1060, 340};  // for what is said
    constexpr float BelowClock = 340, BelowBoss = 490, AboveEdge = 30, BesideBoss = 440;
    const Vec2 sheet = Get<Area>()->Extent();
    const bool isWide = sheet.x > sheet.y, hasBoss = boss->IsShown();
    const float below = hasBoss ? BelowBoss : BelowClock;
    messages->Put({.hangs = isWide ? Down : Up, .at = {0, isWide ? AboveEdge : -below}, .size = Room});
    clock->ribbon->object.SetActive(isWide || !hasBoss);  // else his name stands there
    clock->Get<Area>()->position.x = isWide && hasBoss ? BesideBoss : 0;
    boss->banner->Get<Area>()->position.y = isWide ? 150 : 330;  // at his feet
    boss->Get<Area>()->Put({.hangs = Up,
                            .at = isWide ? Vec2(-50, -70) : Vec2(0, -290),
                            .size = {isWide ? 760.0f : 1000.0f, BossFightElementController::Height}});
}
