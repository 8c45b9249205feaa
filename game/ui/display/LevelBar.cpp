#include "game/ui/display/LevelBar.h"

#include "engine/files/Read.h"
#include "engine/tween/Tween.h"

LevelBar& LevelBar::Create(Object& parent, const Place& place) {
    constexpr float TipSize = 74;
    static const auto sparks = Read<BurstStyle>("level_bar.json");
    Gauge& gauge = Widgets::Meter(parent, "Experience", place, Widgets::Sky);
    LevelBar& bar = gauge.object.Add<LevelBar>();
    bar.gauge = gauge;
    bar.tip = *Widgets::Picture(gauge.object, "orb", Vec2(TipSize)).Get<Area>();
    bar.burst = Widgets::Box(bar.tip->object, "Burst", Vec2(0)).object.Add<Burst>();
    bar.burst->style = sparks;
    bar.Show(0);
    return bar;
}

void LevelBar::Set(float newShare, bool leveledUp) {
    constexpr float Quick = 0.1f;
    share = Clamp01(newShare);
    if (leveledUp) {
        StopRoutine(refill);
        refill = StartRoutine(Refill());
    } else if (!refill.IsRunning()) {
        MoveTo(share, Quick);
    }
}

Routine LevelBar::Refill() {
    constexpr float Fills = 0.1f, Shines = 2, Refills = 0.2f;
    gauge->SetColor(Widgets::Gold);
    MoveTo(1, Fills);
    burst->Play();
    co_await Seconds(Shines);
    gauge->SetColor(Widgets::Sky);
    Show(0);
    MoveTo(share, Refills);
}

void LevelBar::MoveTo(float goal, float seconds) {
    Tween::KillAll(*this);
    Tween::Count(*this, gauge->Share(), goal, seconds, [this](float filled) { Show(filled); }).SetEase(Ease::OutCubic);
}

void LevelBar::Show(float filled) {
    constexpr float Inside = 0.02f;  // stays the tip, at both ends
    gauge->Reset(filled);
    tip->anchorMin.x = tip->anchorMax.x = Clamp(filled, Inside, 1 - Inside);
}
