#pragma once
#include "game/enemies/EnemyControllerBase.h"

class Body;
class Collider;

/// A boss's body: weapons find it, the hero can't walk through it, and his skills move it.
class BossController : public EnemyControllerBase {
public:
    static constexpr float WallRadius = 1.6f;  // metres; shots have to come closer

    Ref<Body> body;

    /// Adds it to a boss who is being built.
    static BossController& AddTo(Object& boss);

    /// How fast his own time runs: whatever he does slows down and stands still with him when time is stopped.
    float Pace() const;
    /// Blends over to a clip. One that he doesn't have changes nothing: he keeps his pose.
    void Show(std::string_view clip, float blend = 0.15f);
    void TurnToHero(float degrees);
    /// Ahead, in metres a second, until told otherwise.
    void Run(float speed);
    /// Nobody moves him, and he doesn't fall.
    void StandFirm(bool on);
    /// While he charges or leaps, or whoever is in his way would be thrown across the arena.
    void LetHeroThrough(bool on) { letsHeroThrough = on; }

    void OnEnable() override;
    void OnDisable() override;
    void OnPhysicsStep() override;

private:
    Ref<Collider> wall;
    bool letsHeroThrough = false;

    void PushHeroOut();
};
