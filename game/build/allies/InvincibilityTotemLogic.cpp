#include "game/build/allies/InvincibilityTotemLogic.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/EventManager.h"
#include "game/player/HeroText.h"
#include "game/player/PlayerHealth.h"

Object& InvincibilityTotemLogic::Build(Object& parent) {
    Object& object = parent.CreateChild("InvincibilityTotem");
    object.SetActive(false);
    auto& effect = object.Add<ParticleSystem>("totem");
    effect.playsOnEnable = false;
    object.Add<InvincibilityTotemLogic>().invincibilityVFX = effect;
    return object;
}

void InvincibilityTotemLogic::OnCreate() {
    using EventManager::RegisterEvent, EventManager::RegisterEventWithParam;
    RegisterEventWithParam(EventName::OnInvincibilityTotem_UpdateStack,
                           {this, &InvincibilityTotemLogic::UpdateStackCount});
    RegisterEvent(EventName::onPlayerTakenDamage, {this, &InvincibilityTotemLogic::OnTriggerInvincibility});
}

void InvincibilityTotemLogic::OnEnable() {
    constexpr float Rested = 999;
    cooldownTimer = Rested;
}

void InvincibilityTotemLogic::UpdateStackCount(float copies) {
    constexpr float baseCooldown = 25, Shortest = 5;
    currentCooldown = std::max(Shortest, baseCooldown - std::floor(copies));
}

void InvincibilityTotemLogic::OnUpdate() {
    if (cooldownTimer >= currentCooldown) return;
    cooldownTimer += Time::Delta();
    if (cooldownTimer >= currentCooldown) HeroText::Announce("Totem Ready!");
}

void InvincibilityTotemLogic::OnTriggerInvincibility() {
    constexpr float Duration = 2;
    if (!IsLive() || cooldownTimer < currentCooldown) return;
    cooldownTimer = 0;
    HeroText::Announce("Totem Active!");
    PlayerHealth::Instance()->ActiveImmunityForDuration(Duration);
    invincibilityVFX->Play();
}
