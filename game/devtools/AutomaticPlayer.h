#pragma once
#include "engine/core/Random.h"
#include "engine/scene/Object.h"

/// Plays the game as a person would. In a fight he has nothing but the stick: away from the nearest teeth and out of
/// the marks on the ground, in wide circles around the crowd, and toward whatever lies there to be picked up or is
/// pointed out to him. Of skills he takes any, and between two waves he goes shopping.
class AutomaticPlayer : public Component {
public:
    bool standsStill = false;       // in a fight he only shoots
    float reaction = 0.35f;         // seconds from one decision to the next
    float comfortable = 4.5f;       // metres that he likes to keep from the nearest: a pistol reaches a little further
    float comfortableWithBoss = 8;  // no blow of his own reaches so far, and every gun does
    float noticing = 0.35f;         // seconds until he has seen a mark

    void OnUpdate() override;

private:
    Random whims{11};  // his own: he must not change the game's chance
    float timer = 0, sinceWhim = 0;
    float turn = 1;  // which way round he runs
    Vec3 heading{0}, lastPlace{0};
    bool isOnIsland = false, isCalm = false;  // while there is lava; with nobody near

    void Agree();
    /// One card after the other, then on to the next wave.
    static void Shop();
    Vec3 Decide();
    Vec3 WishAmongEnemies(const Vec3& place) const;
    /// The nearest thing to pick up, if the way there is worth it.
    static Vec3 WayToPickup(const Vec3& place);
    static Vec3 WayToGoal(const Vec3& place);
    float DangerAhead(const Vec3& place, const Vec3& way, const Vec3& goal) const;
    static bool IsOnIsland();
    static float LavaAhead(const Vec3& way);
    float BlowsAhead(const Vec3& place, const Vec3& way) const;
    void ChangeMind(const Vec3& place);
};
