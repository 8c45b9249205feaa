#include "game/ui/Curtain.h"

#include "engine/interface/Widgets.h"
#include "game/core/EventManager.h"

namespace {
struct Clay {
    Shades colors;
    Vec3 way;  // in which it rolls
};

Clay ClayOf(ScreenTransitionType type) {
    switch (type) {
        case ScreenTransitionType::WeaponSelected_LoadGamePlay:
            return {{Widgets::Gold, Hex("#2468e8")}, Up};
        case ScreenTransitionType::EndChapter_Lose:
            return {{Hex("#b4123a"), Hex("#3a1426")}, Down};
        default:
            return {{Hex("#8ab04a"), Widgets::Night}, Right};
    }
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
    curtain->Block(true);
    curtain->behind = std::move(then);
    curtain->Roll(1).OnComplete([curtain] { std::exchange(curtain->behind, nullptr)(); });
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
    const Clay look = ClayOf(type);
    Canvas& canvas = Canvas::Create("Curtain", AboveAll);
    Image& image = Widgets::Box(canvas.object, "Clay", {.within = Vec4(0)}).object.Add<Image>();
    image.color = look.colors.light;
    image.material.shader = "curtain";
    image.material.Set("_Deep", look.colors.deep);
    image.material.Set("_Way", Vec4(look.way, 0));
    canvas.object.SetActive(true);
    clay = image;
    progress = 0;
}

Tween& Curtain::Roll(float goal) {
    constexpr float Seconds = 0.55f;
    rolling.Kill();
    const auto set = [this](float share) {
        progress = share;
        if (clay) clay->material.Set("_Progress", share);
    };
    rolling = Tween::Count(*this, progress, goal, Seconds, set).SetEase(Ease::InOutSine).SetUnscaled();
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
    Roll(2).OnComplete([this] { clay->Get<Area>()->GetCanvas()->object.Destroy(); });
}
