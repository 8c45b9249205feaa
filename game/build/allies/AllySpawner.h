#pragma once
#include "engine/scene/Object.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EventManager.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

/// What one item sends, and what tells how many copies of it the hero holds.
struct AllyKind {
    SpawnerType ally;
    EventWith<float> updateStack;
    EventWith<> deactive;
    float radius;               // of the circle around the hero on which they appear
    float gap = 0;              // seconds from one to the next of those that come together
    EffectPool effect{};        // before they come
    float hastePerCopy = 0.5f;  // seconds by which each copy shortens the wait
};

/// Counts the copies of one item and sends its allies again and again while a wave runs. Once it has been switched on
/// it goes on listening, so that it knows both whenever it is switched on again.
class AllySpawner : public Component {
public:
    float cooldownTimer = 0;    // seconds until the next ones come ...
    float currentCooldown = 0;  // ... and from then on
    int stackCount = 0;
    bool isActive = false;  // the item is held
    bool isWaveActive = false;

    explicit AllySpawner(const AllyKind& kind) : kind(kind) {}

    /// Without waiting for its time.
    void SendAtOnce() { Send(); }

    void OnCreate() override;
    void OnUpdate() override;

protected:
    const AllyKind kind;

    /// A place around the hero, as high as he is.
    Vec3 PlaceAround() const;
    /// Seconds that a wave has to run before the first ones come.
    virtual float FirstWait() const = 0;
    virtual void Send() = 0;

private:
    void OnUpdateStack(float copies);
    void OnDeactive();
    void OnWaveStart();
    void OnWaveEnd() { isWaveActive = false; }
    void OnRunEnd();
};

/// Sends as many as the hero holds copies, one after another.
class SummonerSpawner : public AllySpawner {
public:
    using AllySpawner::AllySpawner;

private:
    float FirstWait() const override;
    void Send() override { StartRoutine(SendAll()); }
    Routine SendAll();
    Routine SendOne(Vec3 place);
};
