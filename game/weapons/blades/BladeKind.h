#pragma once
#include <array>
#include <memory>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Record.h"
#include "game/core/Enums.h"
#include "game/weapons/bullets/IBulletModifier.h"

/// How one kind of blade flies and strikes: an entry of data/blades.json. Lists have a value for each tier.
struct BladeKind {
    template <class T>
    using Tiers = std::array<T, 4>;

    // Its way
    Tiers<float> moveDistance{5, 5, 5, 5};  // metres out from the hand
    float moveDuration = 0.5f;              // seconds for that
    Tiers<float> waitBeforeReturn{0.3f, 0.3f, 0.3f, 0.3f};
    float returnSpeed = 30;      // metres a second
    float snapThreshold = 0.3f;  // metres from its seat at which it is home

    // Its size
    Tiers<float> sizeMultiplier{1, 1, 1, 1};  // out there
    float sizeInHand = 1;                     // of that
    float middle = 0.5f;                      // metres from its grip: around it, it turns and strikes
    float specialChance = 0;                  // that a shot is half as large again

    // Whom it strikes
    Tiers<float> sphereCastRadius{0.5f, 0.5f, 0.5f, 0.5f};  // about its middle, at size 1
    Vec3 boxSize{0}, boxOffset{0};                          // or about a box there, as it points
    bool usingTriggerEnterToCheckCollide = false;           // by touch, on its way home, too
    bool hitsOnlyNearest = false;                           // one in a frame, and nobody whom it is in already
    float hitCooldown = 0;                                  // seconds until it strikes the same again; 0: once a flight
    bool isRadialKnockback = false;                         // pushes away from its middle, not ahead

    Color trail{1, 1, 1, 1};
    float trailWidth = 0.4f, trailSeconds = 0.15f;
    float whirl = 0;  // metres from its middle to its tips, if it spins

    std::vector<std::unique_ptr<IBulletModifier>> modifiers;  // what its strikes do

    RECORD(moveDistance, moveDuration, waitBeforeReturn, returnSpeed, snapThreshold, sizeMultiplier, sizeInHand, middle,
           specialChance, sphereCastRadius, boxSize, boxOffset, usingTriggerEnterToCheckCollide, hitsOnlyNearest,
           hitCooldown, isRadialKnockback, trail, trailWidth, trailSeconds, whirl)

    static const BladeKind& Of(ProjectileType weapon);
};
