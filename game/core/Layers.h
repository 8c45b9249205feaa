#pragma once
#include <cstdint>

/// The layers of the arena: each object lies on one, by its number. Two layers meet if triggers of one notice what lies
/// on the other, and its walls stop it.
namespace Layer {
enum : int {
    Default = 0,            // loose props, triggers of events and lava, clearing planes
    PlayerItem = 3,         // drops and pickups
    Environment = 6,        // the whole arena: floor, blocks, walls, solid boxes of cars; never a trigger
    Enemy = 7,              // enemies, bosses, and all else the hero can break: chests, cars, totems
    Player = 8,             // the hero and his shield
    EnemyProjectile = 9,    // enemy bullets, boss projectiles, boxes that hurt by contact
    Ground = 10,            // further ground; nothing needs to lie here, since ground is searched on Environment
    ScreenBounds = 11,      // walls along the edges of the view
    Depth = 12,             // borrowed while a depth picture is taken
    PlayerProjectile = 16,  // the hero's blades, damage areas, thrown bombs and bottles
    MutualPlatform = 18     // further ground: stops bullets and catches drops as Environment does; never a trigger
};

/// A set of layers, for queries: Layer::Mask(Layer::Environment, Layer::MutualPlatform).
template <class... Layers>
constexpr uint32_t Mask(Layers... layers) {
    return ((1u << layers) | ...);
}

/// All layers that a layer meets.
constexpr uint32_t MetBy(int layer) {
    switch (layer) {
        case Default:
            return Mask(Default, Environment, Player, EnemyProjectile, Ground, ScreenBounds, PlayerProjectile,
                        MutualPlatform);
        case PlayerItem:
            return Mask(Player);
        case Environment:
        case Ground:
        case MutualPlatform:
            return Mask(Default, Enemy, Player, EnemyProjectile, PlayerProjectile);
        case Enemy:
            return Mask(Environment, Player, Ground, PlayerProjectile, MutualPlatform);
        case Player:
            return Mask(Default, PlayerItem, Environment, Enemy, EnemyProjectile, Ground, MutualPlatform);
        case EnemyProjectile:
            return Mask(Default, Environment, Player, Ground, MutualPlatform);
        case ScreenBounds:
            return Mask(Default);
        case PlayerProjectile:
            return Mask(Default, Environment, Enemy, Ground, MutualPlatform);
        default:
            return 0;
    }
}

/// Tells physics who meets whom. Each scene needs it once.
void ApplyToPhysics();
}  // namespace Layer

/// What an object is to those who look for it: its one tag.
namespace Tag {
constexpr const char* Ground = "Ground";                    // to walk on
constexpr const char* ClimbableObject = "ClimbableObject";  // to climb and stand on
constexpr const char* Player = "Player";                    // the hero's main collider
constexpr const char* PlayerChest = "PlayerChest";          // his other colliders, spared by his own damage area
constexpr const char* MainCamera = "MainCamera";            // on an object that is also named "Main Camera"
}  // namespace Tag
