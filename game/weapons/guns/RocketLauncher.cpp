#include "game/weapons/guns/RocketLauncher.h"

#include <cmath>

#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "game/player/PlayerController.h"
#include "game/weapons/WeaponAttributes.h"

namespace {
constexpr float Rise = 1.5f, Ahead = 0.5f;  // metres from the barrel to where evolved rockets appear

/// Belongs to the rocket, so that it ends with it, whatever becomes of the launcher.
Routine SurgeAhead(BulletCore& rocket) {
    constexpr float DriftTime = 0.15f, Drift = -0.35f, HangTime = 0.1f, SurgeTime = 0.4f, Surge = 3.5f, Cruise = 1.2f;
    constexpr float DiveTime = 0.2f;
    rocket.isHarmless = true;
    rocket.speedFactor = Drift;
    co_await Seconds(DriftTime);
    rocket.speedFactor = 0;
    rocket.SlideAside(Up * -Rise, DiveTime);  // down to where the zombies are
    co_await Seconds(HangTime);
    rocket.isHarmless = false;
    for (float time = 0; time < SurgeTime; time += Time::Delta()) {
        rocket.speedFactor = Surge * std::pow(time / SurgeTime, 3.0f);
        co_await NextFrame();
    }
    rocket.speedFactor = Cruise;
}
}  // namespace

void RocketLauncher::CalculateWeaponAttribute() {
    constexpr float KnockUp = 4.33f;
    Weapon::CalculateWeaponAttribute();
    dmgSourceData.knockupForce = KnockUp;
}

void RocketLauncher::Shoot() {
    constexpr float Kick = -0.5f, SecondSound = 0.25f;
    FlashMuzzle();
    FlashMuzzle(true);
    PushHero();
    Recoil(Kick, 0.03f, 0.2f);
    const int count = current_Projectile_Quantity;
    if (isEvolved && count > 1) After(SecondSound, [this] { PlayShootSound(); });
    isEvolved ? FireVolleys(count) : FireFan(count);
}

/// Who stands still feels it.
void RocketLauncher::PushHero() const {
    constexpr float Speed = 6;
    const auto* hero = PlayerController::Instance();
    if (!hero || !hero->IsGrounded || hero->IsClimbing || hero->Movement != Zero) return;
    if (!hero->Rigidbody || hero->Rigidbody->IsKinematic()) return;
    hero->Rigidbody->AddForce(Normalize(Flat(AimDirection())) * -Speed, ForceKind::VelocityChange);
}

/// The middle ones leave first.
void RocketLauncher::FireFan(int count) {
    constexpr float DelayPerStep = 0.02f;
    const float spread = attributes->Spread[size_t(current_WeaponTier)];
    for (int i = 0; i < count; i++) {
        const float fromMiddle = float(i) - float(count - 1) / 2;
        const Vec3 way = Turned(count > 1 ? 2 * spread / float(count - 1) * fromMiddle : 0);
        const float delay = std::abs(fromMiddle) * DelayPerStep;
        if (delay == 0) {
            FireRocket(way);
        } else {
            After(delay, [this, way] { FireRocket(way); });
        }
    }
}

void RocketLauncher::FireVolleys(int count) {
    const float spread = attributes->Spread[size_t(current_WeaponTier)];
    const int side = count > 2 ? count / 3 : 0;
    FireVolley(Turned(0), count - 2 * side);
    FireVolley(Turned(-spread), side);
    FireVolley(Turned(spread), side);
}

void RocketLauncher::FireVolley(const Vec3& way, int count) const {
    constexpr float Larger = 1.5f, GrowTime = 0.4f;
    const Vec3 right = Normalize(Cross(Up, way));
    for (int i = 0; i < count; i++) {
        const float aside = float(i) - float(count - 1) / 2;
        BulletCore* rocket = FireRocket(way, right * aside + Up * Rise + way * Ahead);
        if (!rocket) continue;
        const Vec3 size = rocket->transform.LocalScale() * Larger;
        rocket->transform.SetLocalScale(0);
        Tween::Scale(rocket->transform, size, GrowTime).SetEase(Ease::OutBack);
        rocket->StartRoutine(SurgeAhead(*rocket));
    }
}

BulletCore* RocketLauncher::FireRocket(const Vec3& way, const Vec3& from) const {
    return Fire({.direction = way, .from = from, .facesBackwards = true});
}
