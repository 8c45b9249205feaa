#include "game/ui/display/DisplayLayout.h"

#include "game/ui/display/BossFightElementController.h"
#include "game/ui/display/ClockFace.h"

void DisplayLayout::Arrange() {
    constexpr Vec2 Room{1060, 340};  // for what is said
    constexpr float BelowClock = 340, BelowBoss = 370, AboveEdge = 30, BesideHero = 540;
    const Vec2 sheet = Get<Area>()->Extent();
    const bool isWide = sheet.x > sheet.y, hasBoss = boss->IsShown();
    const float below = hasBoss ? BelowBoss : BelowClock;
    if (isWide && hasBoss) {  // he and the hero have the middle
        constexpr float Smaller = 0.8f;
        messages->Put({.hangs = Down + Left, .at = Room * (Smaller - 1) / 2.0f + AboveEdge, .size = Room});
        messages->transform.SetLocalScale(Smaller);
    } else {
        messages->Put({.hangs = isWide ? Down : Up, .at = {0, isWide ? AboveEdge : -below}, .size = Room});
        messages->transform.SetLocalScale(1);
    }
    clock->ribbon->object.SetActive(!hasBoss);  // he needs the room
    clock->Get<Area>()->position.x = isWide ? BesideHero - sheet.x / 2 : 0;
    boss->banner->Get<Area>()->position.y = isWide ? 150 : 330;  // at his feet
    boss->Get<Area>()->Put({.hangs = Up,
                            .at = isWide ? Vec2(115, -84) : Vec2(0, -262),
                            .size = {isWide ? 780.0f : 1020.0f, BossFightElementController::Height}});
}
