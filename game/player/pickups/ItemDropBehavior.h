#pragma once
#include "engine/core/Record.h"
#include "engine/scene/Object.h"
#include "game/core/Enums.h"
#include "game/player/pickups/IActiveable.h"

class ModelRenderer;
class Trail;

/// How the drops of one kind scatter and fly: an entry of data/drops.json. Lengths in metres, times in seconds.
struct DropSettings {
    Within<int, 0, 1000> copies = 100;  // in its pool
    float size = 1;
    Vec2 scatterRadius{0.8f, 1.4f}, bounceHeight{0.6f, 0.95f};  // between these two
    float bounceDuration = 0.24f;                               // of the first arc
    Within<int, 1, 10> bounces = 2;
    float attractSpeed = 22;
    Color trail{1};

    RECORD(copies, size, scatterRadius, bounceHeight, bounceDuration, bounces, attractSpeed, trail)
};

/// An orb, a coin or a gem: it leaps out, lies there, and flies into the hero once he comes near. The manager moves it.
class ItemDropBehavior : public Component, public IActiveable {
public:
    MaterialType materialType = MaterialType::EXP;
    DropSettings settings;
    bool isRegistered = false;  // with the manager

    bool IsAttracting() const { return phase > Phase::Lying; }
    bool IsLying() const { return phase == Phase::Lying; }
    /// Steps back and flies into him.
    void Active() override;
    /// Rises first, as if lifted by a magnet, and comes in a curve.
    void ActiveByMagnet(float delay);
    /// Gone soon, unless he takes it.
    void ExpireSoon();
    void Tick(float passed, const Vec3& hero);

    void OnCreate() override;
    void OnEnable() override;

private:
    enum class Phase { Bouncing, Lying, Lifting, Retreating, Flying, Collected };

    ModelRenderer* renderer = nullptr;
    Trail* trail = nullptr;
    Phase phase = Phase::Lying;
    float timer = 0, duration = 1;  // of the phase, or of a bounce
    Vec3 start{0}, goal{0};
    Vec3 scatter{0};  // of the arc to come
    float arcHeight = 0;
    int bouncesLeft = 0;
    Vec3 curve{0};  // of a flight after a lift
    float lyingTime = 0, nextCheckTime = 0;

    void Begin(Phase next, float seconds);
    void NextArc();
    void Bounce(float share);
    void Lie(float passed, const Vec3& hero);
    void Lift(float share, const Vec3& hero);
    void Retreat(float share, const Vec3& hero);
    void Fly(float share, const Vec3& hero);
    void BeginFlight(const Vec3& hero, float speed, float shortest, float longest);
    void Collect();
};
