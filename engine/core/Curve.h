#pragma once
// Curves are lists of stops, evenly apart from 0 to 1.
#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/core/Math.h"

/// Straight from stop to stop.
template <class T>
T Along(const std::vector<T>& stops, float share) {
    const float place = Clamp01(share) * float(stops.size() - 1);
    const size_t first = std::min(size_t(place), stops.size() - 1), second = std::min(first + 1, stops.size() - 1);
    return Lerp(stops[first], stops[second], place - float(first));
}

/// Round after round, smoothly: after the last stop comes the first again.
inline float Around(const std::vector<float>& stops, float share) {
    const size_t count = stops.size();
    const float place = (share - std::floor(share)) * float(count);
    const size_t first = size_t(place) + count;
    const float a = stops[(first - 1) % count], b = stops[first % count], c = stops[(first + 1) % count];
    const float d = stops[(first + 2) % count], t = place - std::floor(place);
    return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}

/// How much of a cycle of some seconds has passed, 0 to 1.
inline float ShareOfCycle(double now, float cycle) {
    return cycle > 0 ? float(std::fmod(now, double(cycle)) / double(cycle)) : 0;
}
