#include "game/ui/Curtain.h"

#include "engine/interface/Widgets.h"
#include "engine/tween/Tween.h"
#include "game/core/EventManager.h"

namespace {
constexpr float Seconds = 0.5f;

Tween Fade(Group& group, float alpha) {
    return Tween::To(group, group.alpha, alpha, Seconds).SetUnscaled();
}
}  // namespace

void Curtain::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onGamePlayReady, {this, &Curtain::Lift});
}

void Curtain::Close(Callback<void()> then) {
    auto* curtain = Instance();
    if (!curtain) return then();
    if (!curtain->black) curtain->ShowBlack();
    curtain->behind = std::move(then);
    Group& group = *curtain->black->Get<Group>();
    Tween::KillAll(group);
    Fade(group, 1).OnComplete([curtain] { std::exchange(curtain->behind, nullptr)(); });
}

void Curtain::Open() {
    if (auto* curtain = Instance()) curtain->Lift();
}

void Curtain::ShowBlack() {
    constexpr int AboveAll = 90;
    Canvas& canvas = Canvas::Create("Curtain", AboveAll);
    canvas.takesKeys = true;
    Widgets::Cover(canvas.object, {}, 1);
    canvas.object.Add<Group>().alpha = 0;
    canvas.object.SetActive(true);
    black = canvas.object;
}

void Curtain::Lift() {
    if (!black) return;
    Object& canvas = *std::exchange(black, nullptr);
    canvas.Get<Group>()->usable = canvas.Get<Group>()->blocksTouches = false;
    Fade(*canvas.Get<Group>(), 0).OnComplete([&canvas] { canvas.Destroy(); });
}
