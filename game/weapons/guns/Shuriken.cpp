#include "game/weapons/guns/Shuriken.h"

#include <array>

#include "engine/core/Random.h"
#include "engine/tween/Tween.h"

namespace {
constexpr std::array ScaleByTier{0.95f, 1.0f, 1.05f, 1.1f};
}

void Shuriken::Shoot() {
    if (isFiringEvolution) return;
    FlashMuzzle();
    FlickWrist();
    StopRoutine(throwing);
    throwing = StartRoutine(isEvolved ? ThrowFan(TakeStance()) : Throw(TakeStance()));
}

Shuriken::Stance Shuriken::TakeStance() const {
    const Vec3 ahead = AimDirection();
    return {FirePoint(), ahead, Normalize(Cross(Up, ahead))};
}

void Shuriken::FlickWrist() {
    constexpr float Push = 0.15f;
    Tween::KillAll(object);
    transform.SetLocalRotation(NoTurn);
    Tween::Sequence()
        .Append(Tween::TurnLocal(transform, Vec3(-25, 25, 0), 0.05f))
        .Append(Tween::TurnLocal(transform, Vec3(0), 0.12f).SetEase(Ease::OutBack))
        .Join(Tween::MoveLocal(transform, originalPos + Forward * Push, 0.04f))
        .Append(Tween::MoveLocal(transform, originalPos, 0.1f));
}

Routine Shuriken::Throw(Stance stance) {
    constexpr float Pause = 0.05f, Aside = 0.08f, Scatter = 0.06f, SpeedJitter = 0.08f;
    Random& chance = Random::Game();
    const int count = current_Projectile_Quantity;
    for (int i = 0; i < count; i++) {
        if (i > 0) co_await Seconds(Pause);
        Shot star{.direction = stance.ahead, .scale = ScaleByTier[size_t(current_WeaponTier)]};
        star.from = stance.from - FirePoint();
        if (count > 1) {
            const float aside = i % 2 == 0 ? -Aside : Aside;
            star.from += stance.right * (aside + chance.Range(-Scatter, Scatter));
            star.from += Up * chance.Range(-Scatter, Scatter);
            star.speedFactor = chance.Range(1 - SpeedJitter, 1 + SpeedJitter);
        }
        Fire(star);
    }
}

Routine Shuriken::ThrowFan(Stance stance) {
    constexpr int Extra = 3;
    constexpr float HalfFan = 15, Larger = 2.5f, Pause = 0.03f, Rest = 0.1f;
    isFiringEvolution = true;
    const int count = current_Projectile_Quantity + Extra;
    for (int i = 0; i < count; i++) {
        FlashMuzzle();
        FlickWrist();
        const float turn = Random::Game().Range(-HalfFan, HalfFan);
        Fire({.direction = Euler(0, turn, 0) * stance.ahead,
              .from = stance.from - FirePoint(),
              .scale = Larger * ScaleByTier[size_t(current_WeaponTier)]});
        co_await Seconds(Pause);
    }
    co_await Seconds(Rest);
    isFiringEvolution = false;
}

void Shuriken::CancelShooting() {
    Weapon::CancelShooting();
    transform.SetLocalRotation(NoTurn);
    isFiringEvolution = false;
}
