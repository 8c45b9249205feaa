#include "tools/bake/sound/SoundCurve.h"

#include <cmath>

SoundCurve::SoundCurve(const RecipeValue& table, const std::string& field, float otherwise, Steps steps)
    : steps(steps) {
    const auto found = table.fields.find(field);
    if (found == table.fields.end() || found->second.IsNumber()) {
        points = {{0, table.Number(field, otherwise)}};
    } else {
        const std::vector<float> numbers = table.Numbers(field);
        if (numbers.size() < 2 || numbers.size() % 2 != 0) {
            table.Complain("'" + field + "' has to be {from, to} or {seconds, value, seconds, value, ...}");
        }
        overWholeLength = numbers.size() == 2;
        if (overWholeLength) points = {{0, numbers[0]}, {1, numbers[1]}};
        for (size_t i = 0; !overWholeLength && i < numbers.size(); i += 2)
            points.push_back({numbers[i], numbers[i + 1]});
    }
    for (const Point& point : points) {
        if (steps == Steps::Octaves && points.size() > 1 && point.value <= 0) {
            table.Complain("'" + field + "' has to stay above 0");
        }
    }
}

float SoundCurve::At(float seconds, float length) const {
    if (overWholeLength) seconds /= length;
    size_t next = 0;
    while (next < points.size() && points[next].seconds <= seconds) next++;
    if (next == 0) return points.front().value;
    if (next == points.size()) return points.back().value;
    const Point &a = points[next - 1], &b = points[next];
    const float share = (seconds - a.seconds) / (b.seconds - a.seconds);
    if (steps == Steps::Octaves) return a.value * std::pow(b.value / a.value, share);
    return a.value + (b.value - a.value) * share;
}
