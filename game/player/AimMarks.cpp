#include "game/player/AimMarks.h"

#include "engine/time/Time.h"
#include "engine/tween/Ease.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/player/PlayerIKShootingHandler.h"

void AimMarks::Show(Frame& frame) const {
    constexpr float ClosesIn = 0.25f, From = 2;  // seconds, and times its size: the eye follows it to a new target
    const auto& aim = *Get<PlayerIKShootingHandler>();
    if (!aim.canShoot) return;
    const EnemyControllerBase* marked = nullptr;
    for (const WeaponSlotSide side : {WeaponSlotSide::LeftSide, WeaponSlotSide::RightSide}) {
        const ShootingHand& hand = aim.Hand(side);
        const EnemyControllerBase* enemy = hand.closestEnemy;
        if (!enemy || !enemy->isAlive || enemy == marked) continue;
        marked = enemy;
        const float closed = Eased(Ease::OutCubic, Clamp01(float(Time::Now() - hand.chosenAt) / ClosesIn));
        frame.marks.push_back({.shape = GroundMark::Shape::Ring,
                               .layer = uint8_t(object.Layer()),
                               .position = enemy->transform.Position(),
                               .size = Vec2(enemy->ElbowRoom() * Lerp(From, 1.0f, closed)),
                               .color = {1, 1, 1, closed}});
    }
}
