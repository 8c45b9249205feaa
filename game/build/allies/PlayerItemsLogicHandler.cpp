#include "game/build/allies/PlayerItemsLogicHandler.h"

#include "engine/core/Text.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/build/allies/AllySpawner.h"
#include "game/build/allies/GuardianVexyAuraController.h"
#include "game/build/allies/HeroTrail.h"
#include "game/build/allies/InvincibilityTotemLogic.h"
#include "game/build/allies/MolotovSpawner.h"
#include "game/player/PlayerController.h"

namespace {
constexpr AllyKind Flyers(SpawnerType ally, EventWith<float> updateStack, EventWith<> deactive, EffectPool effect) {
    return {.ally = ally, .updateStack = updateStack, .deactive = deactive, .radius = 3, .gap = 0.1f, .effect = effect};
}

constexpr AllyKind Creeplies(SpawnerType ally, EventWith<float> updateStack, EventWith<> deactive, EffectPool effect) {
    return {.ally = ally, .updateStack = updateStack, .deactive = deactive, .radius = 2, .gap = 0.2f, .effect = effect};
}

constexpr AllyKind Bottles(SpawnerType ally, EventWith<float> updateStack, EventWith<> deactive) {
    return {.ally = ally, .updateStack = updateStack, .deactive = deactive, .radius = 1.5f, .hastePerCopy = 1};
}

template <class Spawner>
Object& AddSpawner(Object& parent, const AllyKind& kind) {
    Object& spawner = parent.CreateChild(Text(NameOf(kind.ally), "Spawner"));
    spawner.SetActive(false);
    spawner.Add<Spawner>(kind);
    return spawner;
}

void Switch(const Ref<Object>& object, bool on) {
    if (object) object->SetActive(on);
}
}  // namespace

Object& PlayerItemsLogicHandler::Build() {
    using enum SpawnerType;
    using enum EventName;
    using enum EffectPool;
    Object& object = Object::Create("PlayerItemsLogicHandler");
    auto& handler = object.Add<PlayerItemsLogicHandler>();
    handler.beeSummonerSpawner = AddSpawner<SummonerSpawner>(
        object, Flyers(Bee, OnBeeSummoner_UpdateStack, OnBeeSummoner_Deactive, yellow_SpawnEffect_Pool));
    handler.abyssalSummonerSpawner = AddSpawner<SummonerSpawner>(
        object,
        Flyers(AbyssalSummoner, OnAbyssalSummoner_UpdateStack, OnAbyssalSummoner_Deactive, blue_SpawnEffect_Pool));
    handler.explosionCreeplySpawner =
        AddSpawner<SummonerSpawner>(object, Creeplies(ExplosionCreeply, OnExplosionCreeply_UpdateStack,
                                                      OnExplosionCreeply_Deactive, yellow_SpawnEffect_Pool));
    handler.FrozenCreeplySpawner = AddSpawner<SummonerSpawner>(
        object, Creeplies(FrozenCreeply, OnFrozenCreeply_UpdateStack, OnFrozenCreeply_Deactive, blue_SpawnEffect_Pool));
    handler.molotovSpawner =
        AddSpawner<MolotovSpawner>(object, Bottles(Molotov, OnMolotov_UpdateStack, OnMolotov_Deactive));
    handler.molotovUpgradedSpawner = AddSpawner<MolotovSpawner>(
        object, Bottles(MolotovUpgraded, OnMolotovUpgraded_UpdateStack, OnMolotovUpgraded_Deactive));
    handler.GuardianVexyAura_Tier2 = GuardianVexyAuraController::Build(object);
    handler.invincibility_Totem = InvincibilityTotemLogic::Build(object);
    object.Add<HeroTrail>();
    auto& shell = object.Add<ParticleSystem>();
    shell.playsOnEnable = false;
    shell.SetEffect("turtle_shell");
    handler.turtleArmor_Item_VFX = shell;
    return object;
}

void PlayerItemsLogicHandler::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &PlayerItemsLogicHandler::OnWaveStart});
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &PlayerItemsLogicHandler::OnWaveEnd});
    EventManager::RegisterEvent(EventName::onBossDie, {this, &PlayerItemsLogicHandler::OnBossDie});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &PlayerItemsLogicHandler::OnWaveEnd});
}

void PlayerItemsLogicHandler::OnLateUpdate() {
    if (const auto* hero = PlayerController::Instance()) transform.SetPosition(hero->transform.Position());
}

// --- What the items switch ---

void PlayerItemsLogicHandler::SetStatusGuardianVexyAura(bool status) {
    hasGuardianVexyNormal = status;
    UpdateGuardianVexyAuraState();
}

void PlayerItemsLogicHandler::SetStatusGuardianVexyUpgraded(bool status) {
    hasGuardianVexyUpgraded = status;
    UpdateGuardianVexyAuraState();
}

void PlayerItemsLogicHandler::UpdateGuardianVexyAuraState() {
    Switch(GuardianVexyAura_Tier2, hasGuardianVexyNormal || hasGuardianVexyUpgraded);
}

void PlayerItemsLogicHandler::SetStatusFrozenCreeply(bool status) {
    hasFrozenCreeply = status;
    Switch(FrozenCreeplySpawner, status);
}

void PlayerItemsLogicHandler::SetStatusExplosionCreeply(bool status) {
    hasExplosionCreeply = status;
    Switch(explosionCreeplySpawner, status);
}

void PlayerItemsLogicHandler::SetStatusBeeSummoner(bool status) {
    hasBeeSummoner = status;
    Switch(beeSummonerSpawner, status);
}

void PlayerItemsLogicHandler::SetStatusAbyssalSummoner(bool status) {
    hasAbyssalSummoner = status;
    Switch(abyssalSummonerSpawner, status);
}

void PlayerItemsLogicHandler::SetStatusMolotov(bool status) {
    Switch(molotovSpawner, status);
}

void PlayerItemsLogicHandler::SetStatusMolotovUpgraded(bool status) {
    Switch(molotovUpgradedSpawner, status);
}

void PlayerItemsLogicHandler::SetStatusInvincibilityTotem(bool status) {
    Switch(invincibility_Totem, status);
}

void PlayerItemsLogicHandler::PlayVFXTurtleArmorItem() {
    if (turtleArmor_Item_VFX) turtleArmor_Item_VFX->Play();
}

// --- Waves ---

void PlayerItemsLogicHandler::OnWaveStart() {
    UpdateGuardianVexyAuraState();
    Switch(FrozenCreeplySpawner, hasFrozenCreeply);
    Switch(explosionCreeplySpawner, hasExplosionCreeply);
    Switch(beeSummonerSpawner, hasBeeSummoner);
    Switch(abyssalSummonerSpawner, hasAbyssalSummoner);
}

void PlayerItemsLogicHandler::OnWaveEnd() {
    for (const auto& spawner :
         {FrozenCreeplySpawner, explosionCreeplySpawner, beeSummonerSpawner, abyssalSummonerSpawner}) {
        Switch(spawner, false);
    }
}

/// The victor dances alone, and nobody circles him.
void PlayerItemsLogicHandler::OnBossDie() {
    OnWaveEnd();
    Switch(GuardianVexyAura_Tier2, false);
}
