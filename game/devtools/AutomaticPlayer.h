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

    void OnCreate() override;
    void OnUpdate() override;

private:
    /// What he stands on. While there is lava, all of it matters.
    enum class Footing { Plain, Island, Shaky, Lava };

    Random whims{11};  // his own: he must not change the game's chance
    float timer = 0, sinceWhim = 0;
    float turn = 1;  // which way round he runs
    Vec3 heading{0}, lastPlace{0};
    Footing ground = Footing::Plain;
    bool isCalm = false;  // on an island with nobody near

    void Agree();
    /// One card after the other, then on to the next wave.
    static void Shop();
    Vec3 Decide();
    Vec3 WishAmongEnemies(const Vec3& place) const;
    /// The nearest thing to pick up, if the way there is worth it.
    static Vec3 WayToPickup(const Vec3& place);
    Vec3 WayToGoal(const Vec3& place) const;
    float DangerAhead(const Vec3& place, const Vec3& way, const Vec3& goal) const;
    static Footing FindFooting();
    static bool IsLavaBelow(const Vec3& place);
    static float LavaAhead(const Vec3& way);
    float BlowsAhead(const Vec3& place, const Vec3& way) const;
    static float ShotsAhead(const Vec3& place, const Vec3& way);
    void ChangeMind(const Vec3& place);
};
