#pragma once
#include "engine/core/Record.h"
#include "game/core/EffectPoolingManager.h"

/// What an effect leaves on a floor that keeps stains: a line of data/floor_stains.csv.
struct StainKind {
    EffectPool effect{};
    Color color{1};
    float size = 1;  // metres from its middle to its sides
    bool isSoot = false;

    RECORD(effect, color, size, isSoot)
};

/// Stains the floor below its object whenever that is switched on.
class FloorStain : public Component {
public:
    const StainKind kind;

    explicit FloorStain(const StainKind& kind) : kind(kind) {}
    /// Only if this effect leaves anything.
    static void AddTo(Object& object, EffectPool effect);
    /// On what lies first straight below a place.
    static void Paint(const Vec3& from, float reach, const StainKind& stain);

    void OnEnable() override;
};
