#include "engine/interface/Gauge.h"

#include <algorithm>

#include "engine/interface/Label.h"
#include "engine/time/Time.h"

namespace {
constexpr float LossStays = 0.15f, Moves = 0.35f;  // seconds
const Color Lost{1, 0.78f, 0.18f, 1}, Gained{0.85f, 1, 0.75f, 1};
}  // namespace

void Gauge::Set(float newShare) {
    newShare = Clamp01(newShare);
    if (newShare == share) return;
    const bool grows = newShare > share;
    from = grows ? fill->fill : change->fill;
    age = grows ? 0 : -LossStays;
    share = newShare;
    change->style.top = change->style.bottom = grows ? Gained : Lost;
    Show();
}

void Gauge::Reset(float newShare) {
    share = from = Clamp01(newShare);
    age = Moves;
    Show();
}

void Gauge::SetColor(const Color& color) {
    fill->style.top = Lerp(color, Color(1), 0.2f);
    fill->style.bottom = color;
}

void Gauge::OnUpdate() {
    if (age >= Moves) return;
    age = std::min(age + Time::Delta(), Moves);
    Show();
}

void Gauge::Show() {
    const float left = 1 - Clamp01(age / Moves);
    const float follower = Lerp(share, from, left * left);
    fill->fill = std::min(share, follower);
    change->fill = std::max(share, follower);
    const float whole = fill->Get<Area>()->Extent().x, shines = gleam->Get<Area>()->Extent().x;
    gleam->fill = (fill->fill * whole - (whole - shines)) / shines;  // both end at the same place
}

void Dial::Set(float share, int newNumber) {
    ring->fill = Clamp01(share);
    number->SetText(newNumber);
}
