/*
 * Turns a share of time into a share of the way. Each family has one curve that speeds up, and
 * Eased mirrors it for slowing down or joins both halves. Family and direction are worked out from
 * the number of the Ease, so Ease, Family and the names must keep the same order.
 */
#include "engine/tween/Ease.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Math.h"

namespace {
float Sine(float t) {
    return 1 - std::cos(t * Pi / 2);
}

float Expo(float t) {
    // Gives about 0.001 at t = 0, not 0; Eased answers both ends itself before it gets here.
    return std::exp2(10 * (t - 1));
}

float Back(float t, float overshoot) {
    // Negative while t is below overshoot / (overshoot + 1), about 0.63 for the usual one: this is
    // the swing backwards.
    return t * t * ((overshoot + 1) * t - overshoot);
}

float Elastic(float t) {
    constexpr float Swing = 0.3f;
    // The shift by a quarter swing puts the sine at its low point for t = 1, so that the curve
    // ends at exactly 1.
    return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - Swing / 4) * 2 * Pi / Swing);
}

// Four arcs of a ball that comes to rest, told backwards.
float Bounce(float t) {
    constexpr float Steepness = 7.5625f, Arc = 1 / 2.75f;
    const float back = 1 - t;
    if (back < Arc) return 1 - Steepness * back * back;
    // The middle of the arc, counted in arcs, and below it the arc's lowest value. For t = 0.5
    // they are 1.5 and 0.75, which gives about 0.234.
    const float middle = back < 2 * Arc ? 1.5f : back < 2.5f * Arc ? 2.25f : 2.625f;
    const float low = back < 2 * Arc ? 0.75f : back < 2.5f * Arc ? 0.9375f : 0.984375f;
    const float aside = back - middle * Arc;
    return 1 - (Steepness * aside * aside + low);
}

// Every family is written down once, speeding up; the others are the same way mirrored.
enum class Family { Sine, Quad, Cubic, Expo, Back, Elastic, Bounce };

float In(Family family, float t, float overshoot) {
    switch (family) {
        case Family::Sine:
            return Sine(t);
        case Family::Quad:
            return t * t;
        case Family::Cubic:
            return t * t * t;
        case Family::Expo:
            return Expo(t);
        case Family::Back:
            return Back(t, overshoot);
        case Family::Elastic:
            return Elastic(t);
        case Family::Bounce:
            return Bounce(t);
    }
    return t;
}
}  // namespace

float Eased(Ease ease, float fraction, float overshoot) {
    if (fraction <= 0) return 0;
    if (fraction >= 1) return 1;
    if (ease == Ease::Linear) return fraction;
    // OutBack is 14, so its place is 13: 13 / 3 = 4 is Back, and 13 % 3 = 1 is the way out.
    const int place = int(ease) - int(Ease::InSine);
    const Family family = Family(place / 3);
    switch (place % 3) {
        case 0:
            return In(family, fraction, overshoot);
        case 1:
            return 1 - In(family, 1 - fraction, overshoot);
        default:
            // Half the way, so that the swing past both ends looks as large as on a way of its own.
            if (family == Family::Back) overshoot *= 1.525f;
            // InOutQuad at 0.75 gives 1 - 0.5 * 0.5 / 2 = 0.875.
            return fraction < 0.5f ? In(family, 2 * fraction, overshoot) / 2
                                   : 1 - In(family, 2 - 2 * fraction, overshoot) / 2;
    }
}

Ease EaseNamed(std::string_view name) {
    static constexpr std::string_view Names[] = {
        "Linear",    "InSine",     "OutSine",      "InOutSine", "InQuad",    "OutQuad",    "InOutQuad", "InCubic",
        "OutCubic",  "InOutCubic", "InExpo",       "OutExpo",   "InOutExpo", "InBack",     "OutBack",   "InOutBack",
        "InElastic", "OutElastic", "InOutElastic", "InBounce",  "OutBounce", "InOutBounce"};
    for (size_t i = 0; i < std::size(Names); i++) {
        if (Names[i] == name) return Ease(i);
    }
    Log::Warning("There is no ease called ", name);
    return Ease::OutQuad;
}
