#include "engine/interface/Gauge.h"

#include <algorithm>

#include "engine/interface/Label.h"
#include "engine/time/Time.h"

namespace {
constexpr float LossStays = 0.5f;    // seconds
constexpr float LossFollows = 0.8f;  // bars a second
}  // namespace

void Gauge::Set(float newShare) {
    newShare = Clamp01(newShare);
    if (newShare < share) waits = LossStays;
    share = newShare;
    Show();
}

void Gauge::Reset(float newShare) {
    share = before = Clamp01(newShare);
    waits = 0;
    Show();
}

void Gauge::SetColor(const Color& color) {
    fill->style.top = Lerp(color, Color(1), 0.2f);
    fill->style.bottom = color;
}

void Gauge::OnUpdate() {
    waits = std::max(waits - Time::Delta(), 0.0f);
    if (waits > 0 || before == share) return;
    before = MoveTowards(before, share, LossFollows * Time::Delta());
    Show();
}

void Gauge::Show() {
    before = std::max(before, share);
    fill->fill = share;
    const float whole = fill->Get<Area>()->Extent().x, shines = gleam->Get<Area>()->Extent().x;
    gleam->fill = (share * whole - (whole - shines)) / shines;  // both end at the same place
    loss->fill = before;
}

void Dial::Set(float share, int newNumber) {
    ring->fill = Clamp01(share);
    number->SetText(newNumber);
}
