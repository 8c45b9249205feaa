#pragma once
#include "engine/core/NamedEnum.h"
#include "engine/scene/Object.h"

enum class ElementalProjectile;

NAMED_ENUM(TestSpawnItemType, All, SuperBomb, Magnet, Coin, Diamond, EXP, HealItem, TimeStopItem, InvincibilityStarItem,
           WoodenChest, InfernoSuperWeapon)

/// Drops things to pick up around the hero: with the key Z, or now and then while a wave runs.
class TestItemSpawner : public Component {
public:
    TestSpawnItemType itemToSpawn = TestSpawnItemType::All;  // one of each
    int dropQuantity = 10;                                   // of gold, gems or experience
    float minDistance = 5, maxDistance = 12;                 // metres from the hero
    Vec3 bombForceOffset{0, 1400, 0};
    bool autoSpawnOnWave = false;
    float spawnInterval = 5;  // seconds

    /// At once, if a wave is running.
    void SetAutoSpawn(bool on);
    void SpawnSelectedItem();
    void SpawnAllItems();
    /// In this direction, in degrees; less than 0: anywhere.
    void SpawnItemByType(TestSpawnItemType type, float fixedAngle = -1);

    void OnCreate() override;
    void OnUpdate() override;

private:
    RoutineHandle spawning;

    void StartWave();
    void EndWave() { StopRoutine(spawning); }
    void EndRun() { SetAutoSpawn(false); }
    Routine SpawnNowAndThen();
    Vec3 GetSafeSpawnPosition(const Vec3& centerPos, float fixedAngle) const;
    void DropBomb(const Vec3& spawnPos) const;
    static void SpawnElementalItem(ElementalProjectile projectileType, const Vec3& spawnPos);
};
