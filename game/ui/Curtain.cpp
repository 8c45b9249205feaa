#include "game/ui/Curtain.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/cameras/Camera.h"
#include "engine/files/Read.h"
#include "engine/interface/Widgets.h"
#include "game/core/EventManager.h"
#include "game/player/Hero.h"

namespace {
/// Where the hero is in the picture, in shares of it.
Vec2 PlaceOfHero() {
    const Camera* camera = Camera::Main();
    return camera ? Vec2(camera->WorldToView(Hero::Place() + Up)) : Vec2(0.5f);
}
}  // namespace

void Curtain::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onGamePlayReady, {this, &Curtain::Lift});
}

void Curtain::Close(ScreenTransitionType type, Callback<void()> then) {
    auto* curtain = Instance();
    if (!curtain) return then();
    if (!curtain->clay) curtain->Show(type);
    curtain->Block(curtain->look.blockRaycasts);
    curtain->behind = std::move(then);
    curtain->Roll(1, curtain->look.transitionTime).SetDelay(curtain->look.startDelay).OnComplete([curtain] {
        std::exchange(curtain->behind, nullptr)();
    });
}

void Curtain::Open() {
    if (auto* curtain = Instance()) curtain->Lift();
}

bool Curtain::IsClosed() {
    const auto* curtain = Instance();
    return curtain && curtain->clay && curtain->clay->catchesTouches;
}

void Curtain::Show(ScreenTransitionType type) {
    constexpr int AboveAll = 90;
    static auto looks = Read<std::map<std::string, TransitionSettings>>("curtains.json");
    look = looks[std::string(NameOf(type))];
    const bool isHole = look.isCutoutTransition;
    const float angle = Radians(look.turn);
    const Vec2 way(std::cos(angle) * (look.flipX ? -1 : 1), std::sin(angle) * (look.flipY ? -1 : 1));
    Canvas& canvas = Canvas::Create("Curtain", AboveAll);
    Image& image = Widgets::Box(canvas.object, "Clay", {.within = Vec4(0)}).object.Add<Image>();
    image.color = isHole ? Widgets::Night : look.colorTint;
    image.material.shader = "curtain";
    image.material.Set("_Deep", isHole ? Widgets::Ink : look.deepTint);
    image.material.Set("_Way", Vec4(way, 0, 0));
    image.material.Set("_Hole", Vec4(PlaceOfHero(), isHole, 0));
    canvas.object.SetActive(true);
    clay = image;
    progress = 0;
}

Tween& Curtain::Roll(float goal, float seconds) {
    constexpr float Slowest = 0.1f;
    rolling.Kill();
    const auto set = [this](float share) {
        progress = share;
        if (clay) clay->material.Set("_Progress", share);
    };
    rolling = Tween::Count(*this, progress, goal, seconds / std::max(look.transitionSpeed, Slowest), set)
                  .SetEase(Ease::InOutSine)
                  .SetUnscaled();
    return rolling;
}

/// All that could be pressed behind it.
void Curtain::Block(bool on) {
    clay->catchesTouches = on;
    Canvas& canvas = *clay->Get<Area>()->GetCanvas();
    canvas.takesKeys = on;
    canvas.onBack = nullptr;
    if (on) canvas.onBack = [] {};  // nor does Escape reach what lies below
}

void Curtain::Lift() {
    if (!clay) return;
    Block(false);
    Roll(2, look.destroyTime).OnComplete([this] { clay->Get<Area>()->GetCanvas()->object.Destroy(); });
}
