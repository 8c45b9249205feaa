#include "game/ui/display/ClockFace.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"

namespace {
const Color Lemon = Hex("#faff77");
constexpr float RingsFor = 3;  // seconds, the last ones

void AddBells(Object& clock) {
    for (const float side : {-1.0f, 1.0f}) {
        Plate& bell = Widgets::Panel(clock, "Bell", {.at = {side * 62, 76}, .size = {74, 50}, .turn = side * -38});
        bell.style = Widgets::ButtonPlate(Widgets::Golden);
        bell.style.lip = 0;
    }
}
}  // namespace

ClockFace& ClockFace::Create(Object& parent, const Place& place) {
    Object& clock = Widgets::Box(parent, "Clock", place).object;
    AddBells(clock);
    Plate& body = Widgets::Panel(clock, "Body", Size);
    body.style = {Widgets::Golden.light, Widgets::Golden.deep, Widgets::Ink, 9, Size.x / 2, 8};
    ClockFace& face = clock.Add<ClockFace>();
    face.dial = Widgets::Countdown(clock, {.at = {0, 4}, .size = Size - 30.0f}, Lemon);
    face.dial->number->style.wraps = false;
    face.dial->number->style.minSize = 50;  // three digits
    face.ribbon = Widgets::Panel(clock, "Wave", {.hangs = Down, .at = {0, -50}, .size = {230, 64}});
    face.ribbon->style = Widgets::StickerPlate({Widgets::Dusk, Widgets::Night});
    face.stage_Txt = Widgets::Write(face.ribbon->object, "", 46, Widgets::Gold);
    face.Clear();
    return face;
}

void ClockFace::Set(float newSeconds) {
    if (newSeconds > seconds) of = newSeconds;
    seconds = newSeconds;
    sinceTold = 0;
    dial->number->SetText(int(RoundToEven(seconds)));
    OnUpdate();
}

void ClockFace::Clear() {
    seconds = of = 0;
    dial->number->SetText("");
    OnUpdate();
}

/// The ring moves on between two seconds.
void ClockFace::OnUpdate() {
    sinceTold = std::min(sinceTold + Time::Delta(), 1.0f);
    dial->ring->fill = of > 0 ? Clamp01((seconds - sinceTold) / of) : 0;
    Ring(seconds > 0 && seconds <= RingsFor);
}

void ClockFace::Ring(bool on) {
    constexpr float Swings = 50, Degrees = 6;
    dial->ring->color = on ? Widgets::Bad : Lemon;
    const float turn = on ? std::sin(float(std::fmod(Time::Now(), 100.0)) * Swings) * Degrees : 0;
    transform.SetLocalRotation(AngleAxis(turn, Forward));
}
