#include "game/core/Toast.h"

#include "engine/interface/Widgets.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Sound.h"
#include "engine/tween/Tween.h"

using namespace Widgets;

void Toast::Refuse(std::string_view reason) {
    Sound::Play("ui_cant");
    Say(reason);
}

void Toast::Say(std::string_view text) {
    constexpr int AboveAllMenus = 81;
    constexpr float Comes = 0.2f, Stays = 1.4f, Leaves = 0.3f;
    static PerScene<Ref<Object>> last;
    if (last.Get()) last.Get()->Destroy();
    Canvas& canvas = Canvas::Create("Note", AboveAllMenus);
    last = canvas.object;
    canvas.turns = true;
    canvas.Fit();
    Plate& plate = Widgets::Panel(Safe(canvas.object), "Note", {.hangs = Up, .at = {0, -260}, .size = {760, 130}});
    plate.style = ButtonPlate(Alarm);
    Write(plate.object, text, 60, {.within = Vec4(20, 14, 20, 0)}).style.minSize = Label::Smallest;
    plate.transform.SetLocalScale(0);
    canvas.object.SetActive(true);
    Tween::Sequence()
        .Append(Tween::Scale(plate.transform, 1, Comes).SetEase(Ease::OutBack))
        .Wait(Stays)
        .Append(Tween::Scale(plate.transform, 0, Leaves).SetEase(Ease::InBack))
        .Call([&canvas] { canvas.object.Destroy(); })
        .SetUnscaled();
}
