#include "game/weapons/WeaponHolderHandler.h"

#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerController.h"

void WeaponHolderHandler::OnCreate() {
    EventManager::RegisterEvent(EventName::onPlayerRevive, {this, &WeaponHolderHandler::Show});
    EventManager::RegisterEvent(EventName::OnPlayerDie, {this, &WeaponHolderHandler::Hide});
    EventManager::RegisterEvent(EventName::onPlayerLifeExhausted, {this, &WeaponHolderHandler::Hide});
}

void WeaponHolderHandler::OnLateUpdate() {
    Follow(Time::Delta() * orbitSpeed);
}

/// The shoulders turn with the chest: hands that aim aside stay beside each other.
Vec3 WeaponHolderHandler::ShoulderOf(const Object& hero) const {
    constexpr float Share = 0.6f, Farthest = 75;  // of the way to the target; degrees
    const Vec3 way = Flat(target - hero.transform.Position());
    const float turn = Share * SignedAngle(Flat(hero.transform.Forward()), way, Up);
    return hero.transform.ToWorld(Euler(0, Clamp(turn, -Farthest, Farthest), 0) * shoulder);
}

void WeaponHolderHandler::Follow(float share) {
    constexpr float TooClose = 0.01f;  // squared metres
    const Object* hero = object.Parent();
    if (!hero) return;
    const Vec3 center = ShoulderOf(*hero);
    Vec3 way = target - center;
    if (LengthSquared(way) <= TooClose) return;
    // On the ground he holds his guns level, unless somebody stands above him.
    const auto* controller = hero->Get<PlayerController>();
    const bool isLevel = controller && controller->IsGrounded && !controller->IsOnJumpableSurface && way.y <= 0;
    if (isLevel) way.y = 0;
    transform.SetPosition(Lerp(transform.Position(), center + Normalize(way) * orbitRadius, share));

    Vec3 angles = EulerAngles(LookRotation(way));
    const float pitch = angles.x > 180 ? angles.x - 360 : angles.x;
    angles.x = Clamp(pitch, -maxXRotation, maxXRotation);
    transform.SetRotation(Euler(angles));
}
