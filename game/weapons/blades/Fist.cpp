#include "game/weapons/blades/Fist.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/core/CustomYields.h"
#include "game/core/ITakeDamage.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/weapons/blades/DemonicBlackholeController.h"

/// It gets its breath back only in the hand.
void Fist::OnUpdate() {
    if (!IsOut()) Weapon::OnUpdate();
}

/// On its way home it looks where it flies.
void Fist::Turn(Blade& blade) {
    constexpr float DegreesPerSecond = 720, TooNear = 0.001f;
    const Vec3 way = Flat(HandPlace() - blade.transform.Position());
    if (!blade.IsReturning() || LengthSquared(way) <= TooNear) return;
    blade.transform.SetRotation(
        RotateTowards(blade.transform.Rotation(), LookRotation(way), DegreesPerSecond * Time::Delta()));
}

/// Side by side, the one from the hand in the middle; the others by turns to its right and left.
Fist::Start Fist::StartOf(int index, int count) {
    constexpr float Spacing = 1.3f;  // times its size
    const int middle = (count - 1) / 2, lane = middle + (index % 2 == 1 ? (index + 1) / 2 : -index / 2);
    return {.aside = Right * (float(lane) - float(count - 1) / 2) * Spacing * SizeOut()};
}

Routine Fist::Fly(Blade& blade) {
    constexpr float SwingsBack = 1.5f, ShortestWait = 0.12f;
    constexpr double BetweenHoles = 1;
    co_await Tween::Move(blade.transform, FarEnd(blade, blade.transform.Forward()), Kind().moveDuration)
        .SetEase(Ease::InBack, SwingsBack);
    Land(blade, 0.3f, 0.15f);
    for (int left = Ricochets(); left > 0; left--) {
        const Ref<EnemyControllerBase> target = NextTarget(blade);
        if (!target) break;
        SpareNobody(blade);
        co_await Dash(blade, target->transform.Position());
        Land(blade, 0.4f, 0.08f);
        auto* shape = target && target->object.IsActive() ? target->Get<Collider>() : nullptr;
        if (shape) blade.Strike(*shape);
    }
    if (isEvolved && !blade.isCopy && Time::Now() - lastBlackholeTime >= BetweenHoles) {
        lastBlackholeTime = Time::Now();
        DemonicBlackholeController::Open(GroundBelow(blade), *attributes, EffectiveTier());
    }
    co_await CustomYields::Get(std::max(Kind().waitBeforeReturn[size_t(EffectiveTier())], ShortestWait));
}

/// Somebody near whom this punch hasn't met; whoever it is in already doesn't count.
EnemyControllerBase* Fist::NextTarget(Blade& blade) const {
    constexpr float SearchRadius = 10, TooNear = 0.05f;
    auto* crowd = EnemyJobBurstController::Instance();
    const Vec3 place = blade.transform.Position();
    while (EnemyControllerBase* next = crowd ? crowd->GetRandomEnemy(place, SearchRadius, blade.struck) : nullptr) {
        blade.struck.push_back(next->Get<ITakeDamage>());
        if (Length(Flat(next->transform.Position() - place)) > TooNear) return next;
    }
    return nullptr;
}

/// Draws back a little, then shoots across at its own height.
Tween Fist::Dash(Blade& blade, const Vec3& goal) {
    constexpr float WindUp = 0.06f, FarthestBack = 0.45f, Speed = 45, Shortest = 0.07f, Longest = 0.13f;
    const Vec3 place = blade.transform.Position(), way = Flat(goal - place), ahead = Normalize(way);
    const float length = Length(way);
    blade.transform.SetRotation(LookRotation(ahead));
    return Tween::Sequence()
        .Append(Tween::Move(blade.transform, place - ahead * std::min(FarthestBack, length * 0.3f), WindUp))
        .Append(
            Tween::Move(blade.transform, place + way, Clamp(length / Speed, Shortest, Longest)).SetEase(Ease::InQuad));
}

void Fist::Land(Blade& blade, float squash, float seconds) const {
    Tween::PunchScale(blade.transform, Vec3(squash), seconds, {.vibrato = 1, .elasticity = 0.5f});
    ShowHit(blade.transform.Position(), -blade.transform.Forward(), false);
}
