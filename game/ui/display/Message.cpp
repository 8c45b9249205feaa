#include "game/ui/display/Message.h"

#include <cmath>

#include "engine/time/Time.h"
#include "engine/tween/Ease.h"

void Message::OnEnable() {
    age = 0;
    Pose();
}

void Message::OnUpdate() {
    age += Time::Delta();
    if (age >= stays) return Hide();
    Pose();
}

void Message::Pose() {
    constexpr float Comes = 0.3f, Leaves = 0.18f, Away = 1500, Larger = 1;  // seconds, units, times
    const float missing = 1 - Eased(Ease::OutBack, Clamp01(age / Comes));
    const float gone = Clamp01(1 - (stays - age) / Leaves);
    transform.SetLocalPosition({from * Away * (missing - gone * gone), 0, 0});
    transform.SetLocalScale(from == 0 ? (1 + missing * Larger) * (1 - gone) : 1);
}

void Typewriter::OnEnable() {
    age = -delay;
    Get<Label>()->visibleLetters = 0;
}

void Typewriter::OnUpdate() {
    constexpr float LettersPerSecond = 22, HopTime = 0.3f, HopHeight = 46, Larger = 0.5f;
    age += Time::Delta();
    Label& label = *Get<Label>();
    label.visibleLetters = std::max(int(age * LettersPerSecond), 0);
    label.poses.resize(size_t(label.LetterCount()));
    for (size_t i = 0; i < label.poses.size(); i++) {
        const float hop = Clamp01((age - float(i) / LettersPerSecond) / HopTime);
        label.poses[i] = {{0, std::sin(hop * Pi) * HopHeight}, 1 + Larger * (1 - hop)};
    }
}
