#pragma once
#include "engine/interface/Widgets.h"

class EnemyState;

/// A bar above a great enemy with what is left of his health. It ends with him.
class OverheadHealthBar : public Component {
public:
    /// So many metres above his feet.
    static Object& Create(Object& enemy, float height);

    void OnUpdate() override;

private:
    Ref<EnemyState> enemy;
    Ref<Gauge> health;
    float height = 0;
};
