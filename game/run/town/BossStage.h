#pragma once
#include <vector>

#include "game/core/Singleton.h"

class Candle;

/// What makes a boss's arena a stage: cold spotlights that wander over its floor, and for whoever wants them candles
/// around it.
class BossStage : public Singleton<BossStage> {
public:
    static Object& Build(const Vec3& middle);

    /// They take another colour with his rage.
    void LightCandles();

    void OnCreate() override;

private:
    std::vector<Ref<Candle>> candles;

    void DarkenCandles();
};
