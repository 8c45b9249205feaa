#include "tools/bake/PoseCurve.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr std::string_view Eases[] = {"linear", "in", "out", "over", "hold"};

float Eased(std::string_view ease, float t) {
    if (ease == "linear") return t;
    if (ease == "in") return t * t;
    if (ease == "out") return 1 - (1 - t) * (1 - t);
    if (ease == "hold") return t < 1 ? 0.0f : 1.0f;
    constexpr float Overshoot = 2.2f;  // "over" runs past the goal and comes back
    const float left = t - 1;
    return 1 + (Overshoot + 1) * left * left * left + Overshoot * left * left;
}
}  // namespace

std::string_view PoseCurve::FindEase(std::string_view name) {
    const auto found = std::ranges::find(Eases, name);
    return found == std::end(Eases) ? std::string_view() : *found;
}

PoseCurve::PoseCurve(std::vector<PoseKnot> told, bool loops) : knots(std::move(told)), loops(loops) {
    std::ranges::stable_sort(knots, {}, &PoseKnot::time);
}

Vec4 PoseCurve::At(float time) const {
    const int count = int(knots.size());
    const int next = int(std::ranges::upper_bound(knots, time, {}, &PoseKnot::time) - knots.begin());
    if (count == 1) return knots[0].value;
    if (!loops && next == 0) return knots.front().value;
    if (!loops && next == count) return knots.back().value;
    const PoseKnot before = Wrapped(next - 1), after = Wrapped(next);
    const float span = after.time - before.time, part = span > 0 ? (time - before.time) / span : 1;
    if (!after.ease.empty()) return before.value + (after.value - before.value) * Eased(after.ease, part);
    const Vec4 leave = Slope(next - 1) * span, arrive = Slope(next) * span;
    const float square = part * part, cube = square * part;
    return (2 * cube - 3 * square + 1) * before.value + (cube - 2 * square + part) * leave +
           (3 * square - 2 * cube) * after.value + (cube - square) * arrive;
}

/// In a loop the last knot comes before the first one, a round earlier.
PoseKnot PoseCurve::Wrapped(int index) const {
    const int count = int(knots.size()), round = index < 0 ? -1 : index / count;
    PoseKnot knot = knots[index - round * count];
    knot.time += float(round);
    return knot;
}

Vec4 PoseCurve::Slope(int index) const {
    if (!loops && (index <= 0 || index >= int(knots.size()) - 1)) return Vec4(0);
    const PoseKnot before = Wrapped(index - 1), here = Wrapped(index), after = Wrapped(index + 1);
    const float toHere = std::max(here.time - before.time, 0.001f), onwards = std::max(after.time - here.time, 0.001f);
    Vec4 slope(0);
    for (int i = 0; i < 4; i++) {
        const float in = (here.value[i] - before.value[i]) / toHere, out = (after.value[i] - here.value[i]) / onwards;
        if (in * out <= 0) continue;
        slope[i] = std::copysign(std::min({std::abs(in + out) / 2, 3 * std::abs(in), 3 * std::abs(out)}), in);
    }
    return slope;
}
