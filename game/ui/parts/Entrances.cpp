#include "game/ui/parts/Entrances.h"

#include "engine/interface/Graphic.h"

Tween PopIn(Object& element, float delay, float seconds, float from) {
    element.transform.SetLocalScale(from);
    return Tween::Scale(element.transform, 1, seconds).SetEase(Ease::OutBack).SetDelay(delay).SetUnscaled();
}

Tween SlamIn(Object& element, float delay, float seconds, float from) {
    auto& group = element.GetOrAdd<Group>();
    group.alpha = 0;
    element.transform.SetLocalScale(from);
    Tween::To(group, group.alpha, 1, seconds).SetDelay(delay).SetUnscaled();
    return Tween::Scale(element.transform, 1, seconds).SetEase(Ease::InCubic).SetDelay(delay).SetUnscaled();
}
