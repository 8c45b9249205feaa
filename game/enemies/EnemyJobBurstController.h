#pragma once
#include <algorithm>
#include <functional>
#include <span>
#include <vector>

#include "game/core/Singleton.h"
#include "game/enemies/CrowdGrid.h"
#include "game/enemies/EnemyControllerBase.h"

class ITakeDamage;

/// The crowd: who is where, and how everyone keeps his distance. Whoever can be aimed at has a place in it while he is
/// switched on: enemies, bosses, chests and totems.
class EnemyJobBurstController : public Singleton<EnemyJobBurstController> {
public:
    using Excluded = std::span<const ITakeDamage* const>;

    static void RegisterEnemy(EnemyControllerBase& target);
    static void UnregisterEnemy(EnemyControllerBase& target);

    /// Which way the others push him; the move states add it to his own.
    Vec3 GetBoidsForce(int slot) const;
    void UpdateEnemyBoidsRadius(int slot, float radius) { members[size_t(slot)].radius = radius; }

    /// The nearest who is alive, by where all stood at the last step of the crowd.
    EnemyControllerBase* GetClosestEnemy(const Vec3& position, float maxDistance, Excluded excluded = {});
    EnemyControllerBase* GetRandomEnemy(const Vec3& position, float maxDistance, Excluded excluded = {});
    /// Calls `visit(EnemyControllerBase&, ITakeDamage&)` for all who are alive within a distance.
    template <class Visit>
    void ForEachNear(const Vec3& position, float distance, Visit&& visit);

    // What happens to many of them at once.
    /// Pushes all away from a point, the nearest most. Three in a frame are enough.
    void ApplyRippleKnockback(const Vec3& center, float radius, float maxForce, const Object* sourceEnemy = nullptr);
    /// All but bosses, who have to be fought.
    void KillAllActiveEnemies(float damage);
    /// A ring that spreads from a point, in real time.
    struct StunRing {
        Vec3 center{0};
        float maxRadius = 0, expandTime = 0, stunDuration = 0;
    };
    void StunAllActiveEnemiesGradually(const StunRing& ring) { StartRoutine(Spread(ring)); }
    /// Whoever the hero has left far behind comes back ahead of him.
    void SetStatusOfTeleportFunction(bool status) { canTeleportIfOutOfRange = status; }
    /// The wave is over: all swell, shrink and are gone.
    void DeactivateAllEnemies();

    void OnCreate() override;
    void OnUpdate() override;
    /// One step of the crowd: where everyone is, and who pushes whom.
    void Step();

private:
    struct Member {
        EnemyControllerBase* controller;
        ITakeDamage* victim;  // missing for who can't be hurt
        float radius;
        double lastTeleportTime;
    };
    /// What the separation needs of a member and finds out about him, in the order of the grid.
    struct Agent {
        Vec3 position;
        float radius;
        int group, slot;
        float pushX = 0, pushZ = 0;
        int neighbours = 0;  // who push him
    };
    struct LastQuery {
        int frame = -1;
        Vec3 position{0};
        float distance = 0;
        Ref<EnemyControllerBase> found;
    };

    // One entry for each member.
    std::vector<Member> members;
    std::vector<Vec3> positions, forces;

    CrowdGrid byPlace, byNeighbour;
    std::vector<Vec3> agentPositions;
    std::vector<Agent> unsorted, agents;
    std::vector<int> candidates;
    LastQuery lastQuery;
    float timer = 0;

    struct Leaving {
        Ref<Object> enemy;
        Vec3 scale;
    };
    std::vector<Leaving> leaving;
    RoutineHandle scaleOut;
    int lastRippleFrame = -1, ripplesThisFrame = 0;
    bool canTeleportIfOutOfRange = true;
    float teleportTimer = 0;

    bool IsTarget(int slot, Excluded excluded) const;
    void Separate();
    void PushEachOther(int first, float reach, float spread);

    template <class Visit>
    void ForEachVictim(Visit&& visit);
    Routine Spread(StunRing ring);
    Routine ScaleOut();
    void ScaleLeaving(float from, float to, float fraction);
    void TeleportStragglers();
    void TeleportAhead(Member& member, const Vec3& way, float distance);
};

template <class Visit>
void EnemyJobBurstController::ForEachNear(const Vec3& position, float distance, Visit&& visit) {
    std::vector<int> found = std::move(candidates);  // a visit may ask the crowd again
    found.clear();
    byPlace.ForRunsNear(position, distance, [&](int first, int end) {
        for (int i = first; i < end; i++) {
            const int slot = byPlace.Members()[size_t(i)];
            if (size_t(slot) < members.size() && Distance(positions[size_t(slot)], position) <= distance) {
                found.push_back(slot);
            }
        }
    });
    std::ranges::sort(found, std::greater());  // who leaves gives his slot to the last one: he has had his visit
    for (const int slot : found) {
        if (size_t(slot) < members.size() && IsTarget(slot, {}))
            visit(*members[size_t(slot)].controller, *members[size_t(slot)].victim);
    }
    candidates = std::move(found);
}
