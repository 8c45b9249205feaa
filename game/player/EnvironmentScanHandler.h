#pragma once
#include "engine/feedback/Feedback.h"
#include "game/core/Layers.h"
#include "game/core/Prefab.h"
#include "game/core/Singleton.h"

/// Finds high ground that saves the hero when the floor turns to lava, and leads him there.
class EnvironmentScanHandler : public Singleton<EnvironmentScanHandler> {
public:
    float scanRadius = 20;  // metres around itself
    uint32_t climbableLayer = Layer::Mask(Layer::Environment, Layer::MutualPlatform);
    std::string climbableTag = Tag::ClimbableObject;
    bool createDebugPoint = true;  // marks the place; without a mark there is nothing to lead to
    Prefab debugPointPrefab;       // the mark; without one it can't be seen
    Feedback onReachedTarget_FB{*this};

    /// The mark on the highest point of the nearest thing to climb; missing if there is none.
    Object* StartScanNearestHighestPoint();
    void CheckEventTypeAndHandleAction();
    Object* GetTargetObjTransform() const { return targetObj; }
    void TriggerVFXAndClear();
    void ClearTargetObj();
    Vec3 GetHighestPoint(const Object& obj) const;

    void OnCreate() override;

private:
    Ref<Object> targetObj;

    const Object* FindNearest() const;
};
