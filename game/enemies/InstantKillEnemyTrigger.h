#pragma once
#include <vector>

#include "engine/scene/Object.h"

class EnemyCombat;

/// A torn power line: whichever enemy touches it is under current until he falls, or is far away. Bosses and elites
/// feel nothing, and the hero knows better.
class InstantKillEnemyTrigger : public Component {
public:
    float reach = 0.9f;  // metres from its foot: less than whoever bites a hero beside it keeps away from him

    /// With its sparks.
    static void AddTo(Object& prop);

    void OnUpdate() override;
    void OnDisable() override { targets.clear(); }

private:
    std::vector<Ref<EnemyCombat>> targets;
    float timer = 0;

    void Catch();
    void Shake(EnemyCombat& target) const;
};
