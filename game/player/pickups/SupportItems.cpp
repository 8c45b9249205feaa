#include "game/player/pickups/SupportItems.h"

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/CustomYields.h"
#include "game/core/EventManager.h"
#include "game/core/Layers.h"
#include "game/core/ModelNames.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerHealth.h"
#include "game/player/PlayerInvincibilityStarHandler.h"
#include "game/player/PlayerStatsManager.h"
#include "game/player/pickups/SuperBombBehavior.h"
#include "game/player/pickups/SuperWeaponCreativeHandler.h"
#include "game/ui/ScreenEffectController.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
/// What lies there for the hero to touch.
template <class Behavior>
Object& BuildItem(ElementalProjectile kind) {
    constexpr float TouchRadius = 0.8f;
    Object& item = Object::Create(std::string(NameOf(kind)));
    item.SetLayer(Layer::PlayerItem);
    item.Add<ModelRenderer>(ModelNames::One("item", kind));
    auto& touch = item.Add<SphereCollider>(TouchRadius);
    touch.SetKind(Collider::Kind::Trigger);
    touch.SetCenter({0, TouchRadius, 0});
    item.Add<Behavior>();
    return item;
}
}  // namespace

void SupportItems::AddPools(BulletPoolingManager& manager) {
    constexpr int Copies = 4;
    using enum ElementalProjectile;
    const auto add = [&]<class Behavior>(ElementalProjectile kind) {
        manager.AddElement(kind, Copies, [kind]() -> Object& { return BuildItem<Behavior>(kind); });
    };
    add.template operator()<HealItemBehavior>(HealItem);
    add.template operator()<InvincibilityStarItemBehavior>(InvincibilityStarItem);
    add.template operator()<MagnetItemBehavior>(MagnetItem);
    add.template operator()<TimeStopItemBehavior>(TimeStopItem);
    add.template operator()<SuperWeaponCreativeHandler>(InfernoSuperWeapon);
    manager.AddElement(SuperBomb, Copies, SuperBombBehavior::Build);
}

void HealItemBehavior::Use() {
    constexpr float Least = 0.05f, Most = 0.5f, PerPointOfLuck = 0.01f;
    Celebrate(GeneralSFXType::Heal);
    auto* health = PlayerHealth::Instance();
    const auto* stats = PlayerStatsManager::Instance();
    if (health && stats) {
        const float luck = stats->GetStat(StatType::Luck) * PerPointOfLuck;
        if (health->isAlive) health->Heal_Percentage(luck + Random::Game().Range(Least, Most));
        HeroText::Announce("HEALING!");
    }
    Vanish();
}

void InvincibilityStarItemBehavior::Use() {
    constexpr float Duration = 8;
    Celebrate(GeneralSFXType::MagnetPickUp);
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::prolongedShake);
    HeroText::Announce("INVINCIBLE!");
    if (auto* star = PlayerInvincibilityStarHandler::Instance()) star->ActivateInvincibility(Duration);
    object.SetActive(false);
}

void MagnetItemBehavior::Use() {
    Celebrate(GeneralSFXType::MagnetPickUp);
    Vanish();
}

void MagnetItemBehavior::OnVanished() {
    EventManager::TriggerEvent(EventName::OnMagnetPickUp);
}

// --- The time stop ---

namespace {
PerScene<const TimeStopItemBehavior*> latest;  // of those that were picked up
}

void TimeStopItemBehavior::Use() {
    constexpr float ShrinkTime = 0.1f;
    Tween::KillAll(object);
    Tween::Scale(transform, 0, ShrinkTime).SetEase(Ease::InBack).SetUnscaled();
    StartRoutine(StopTime());
}

Routine TimeStopItemBehavior::StopTime() {
    constexpr float Duration = 8;                                         // seconds of game time
    constexpr float Breath = 1.175f, SlowTime = 0.25f, SlowSpeed = 0.1f;  // before it takes hold, in real time
    constexpr float Reach = 100, SpreadTime = 1;
    constexpr float RippleRadius = 15, RippleForce = 15;
    const auto* hero = PlayerController::Instance();
    auto* crowd = EnemyJobBurstController::Instance();
    if (!hero || !crowd) co_return object.SetActive(false);
    const double end = Time::Now() + Duration;
    latest = this;
    ScreenEffectController::Play(ScreenEffectType::TimeStopFocus, Duration + 1, Breath);
    co_await CustomYields::GetRealtime(Breath);
    {
        const TimeRequest slow(SlowSpeed);
        co_await CustomYields::GetRealtime(SlowTime);
    }
    TimeStopEndTime = Time::Now() + Duration;
    crowd->StunAllActiveEnemiesGradually({hero->transform.Position(), Reach, SpreadTime, Duration});
    HeroText::Announce("TIME STOP!");
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::freezeFrame);

    co_await CustomYields::Get(float(end - Time::Now()));
    if (latest != this) co_return object.SetActive(false);  // time still stands, by another one
    crowd->ApplyRippleKnockback(hero->transform.Position(), RippleRadius, RippleForce);
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::HeavyImpact);
    ScreenEffectController::Stop(ScreenEffectType::TimeStopFocus);
    object.SetActive(false);
}

void TimeStopItemBehavior::EndRun() {
    TimeStopEndTime = 0;
    ScreenEffectController::Stop(ScreenEffectType::TimeStopFocus);
    SupportItemBehavior::EndRun();
}
