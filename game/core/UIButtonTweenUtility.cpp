#include "game/core/UIButtonTweenUtility.h"

#include "engine/core/Text.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/tween/Tween.h"

namespace {
/// Whatever moved it before ends, and it has its own size again.
void Calm(Object& object) {
    Tween::KillAll(object);
    object.transform.SetLocalScale(1);
}

void Punch(Object& object) {
    Tween::PunchScale(object.transform, Vec3(0.3f), 0.2f, {.vibrato = 1, .elasticity = 1}).SetUnscaled();
}
}  // namespace

void UIButtonTweenUtility::PlayScaleOnClick(Button& button) {
    if (!button.Get<Area>()) return;
    Calm(button.object);
    Tween::Sequence()
        .Append(Tween::Scale(button.transform, 0.85f, 0.08f))
        .Append(Tween::Scale(button.transform, 1.12f, 0.15f).SetEase(Ease::OutBack, 1.5f))
        .Append(Tween::Scale(button.transform, 1, 0.1f))
        .SetUnscaled();
}

void UIButtonTweenUtility::PlaySquashAndStretchOnClick(Button& button) {
    if (!button.Get<Area>()) return;
    Calm(button.object);
    Tween::Sequence()
        .Append(Tween::Scale(button.transform, {1.1f, 0.85f, 1}, 0.1f))
        .Append(Tween::Scale(button.transform, {0.9f, 1.15f, 1}, 0.15f))
        .Append(Tween::Scale(button.transform, 1, 0.35f).SetEase(Ease::OutElastic))
        .SetUnscaled();
}

void UIButtonTweenUtility::AnimateNumberText(Label* txt, int newValue, float duration) {
    if (!txt) return;
    Tween::KillAll(*txt);
    Calm(txt->object);
    const int start = ParseWhole(txt->GetText()).value_or(newValue);
    const auto show = [txt](int number) { txt->SetText(Text(number)); };
    if (start == newValue) return show(newValue);
    Tween::Count(*txt, start, newValue, duration, show).SetUnscaled().OnComplete([txt] { Punch(txt->object); });
}
