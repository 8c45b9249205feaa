#pragma once
#include <array>

#include "engine/scene/Object.h"

class Line;

/// One bolt: a jittering line through places and through whoever moves. It fades in, fades out, and is free again.
class LightningChainTracker : public Component {
public:
    /// A bolt without points, switched on for a while; there may be none.
    static LightningChainTracker* Take(const Vec3& place, float seconds);

    /// Follows someone until he dies or is taken elsewhere.
    void AddTarget(Object& target, const Vec3& offset);
    void AddTargetStatic(const Vec3& place);

    void OnCreate() override;
    void OnLateUpdate() override;

private:
    static constexpr int MostTargets = 15, PiecesPerLink = 4, MostPieces = MostTargets * PiecesPerLink;
    struct Target {
        Ref<Object> followed;
        Vec3 offset{0}, place{0};
    };

    Line* line = nullptr;
    std::array<Target, MostTargets> targets;
    int targetCount = 0;
    std::array<Vec3, MostPieces> offsets{};
    float lifeTime = 0, maxLifeTime = 1;
    float jitterTimer = 0;

    void Begin(float seconds);
    void Follow(Target& target) const;
    void Jitter();
    void Draw();
    void Fade();
};
