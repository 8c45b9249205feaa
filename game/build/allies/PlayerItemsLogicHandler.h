#pragma once
#include "game/core/Singleton.h"

class ParticleSystem;

/// Switches on what the hero's items bring to the fight: the spawners of his allies, an aura, a totem. Its object stays
/// where the hero is, and so does all that lies below it.
class PlayerItemsLogicHandler : public Singleton<PlayerItemsLogicHandler> {
public:
    // On while their items are held.
    Ref<Object> GuardianVexyAura_Tier2, molotovSpawner, molotovUpgradedSpawner, invincibility_Totem;
    // These rest between waves, and their allies leave.
    Ref<Object> FrozenCreeplySpawner, explosionCreeplySpawner, beeSummonerSpawner, abyssalSummonerSpawner;
    Ref<ParticleSystem> turtleArmor_Item_VFX;

    bool hasGuardianVexyNormal = false, hasGuardianVexyUpgraded = false;
    bool hasFrozenCreeply = false, hasExplosionCreeply = false, hasBeeSummoner = false, hasAbyssalSummoner = false;

    /// With all that it switches.
    static Object& Build();

    // An item calls its own with the first copy, before it tells how many there are, and with the last one that goes.
    void SetStatusGuardianVexyAura(bool status);
    void SetStatusGuardianVexyUpgraded(bool status);
    void SetStatusFrozenCreeply(bool status);
    void SetStatusExplosionCreeply(bool status);
    void SetStatusBeeSummoner(bool status);
    void SetStatusAbyssalSummoner(bool status);
    void SetStatusMolotov(bool status);
    void SetStatusMolotovUpgraded(bool status);
    void SetStatusInvincibilityTotem(bool status);

    void PlayVFXTurtleArmorItem();

    void OnCreate() override;
    void OnLateUpdate() override;

private:
    void UpdateGuardianVexyAuraState();
    void OnWaveStart();
    void OnWaveEnd();
    void OnBossDie();
};
