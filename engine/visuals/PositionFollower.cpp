#include "engine/visuals/PositionFollower.h"

#include "engine/tween/Tween.h"

void PositionFollower::OnEnable() {
    constexpr float Size = 0.65f, PopsFor = 0.15f;
    Tween::Scale(transform, Size, PopsFor).SetEase(Ease::OutBack);
}

void PositionFollower::OnDisable() {
    Tween::KillAll(object);
    transform.SetLocalScale(0);
}

void PositionFollower::OnLateUpdate() {
    if (target) transform.SetPosition(target->transform.Position() + offset);
    if (ignoreParentRotation) transform.SetAngles({-90, 0, -90});
}
