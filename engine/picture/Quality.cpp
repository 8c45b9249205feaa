#include "engine/picture/Quality.h"

#include <algorithm>

namespace {
// With no GPU triangles cost most and pixels hardly anything, so the software steps keep the full resolution.
constexpr QualityStep Ladder[Quality::Steps] = {
    {.name = "plain",
     .resolution = 0.75f,
     .triangles = 90'000,
     .shadowSize = 512,
     .shadowTaps = 1,
     .bloom = false,
     .particles = 0.5f,
     .extras = false},
    {.name = "software",
     .resolution = 1,
     .triangles = 170'000,
     .shadowSize = 1024,
     .shadowTaps = 1,
     .bloom = true,
     .particles = 1},
    {.name = "old phone",
     .resolution = 0.6f,
     .triangles = 250'000,
     .shadowSize = 1024,
     .shadowTaps = 1,
     .lightPerPixel = true,
     .outlineHulls = true,
     .bloom = false,
     .particles = 0.6f},
    {.name = "phone",
     .resolution = 0.8f,
     .triangles = 500'000,
     .shadowSize = 1024,
     .shadowTaps = 4,
     .lightPerPixel = true,
     .outlineHulls = true,
     .bloom = true,
     .particles = 1},
    {.name = "fine",
     .resolution = 1.5f,
     .triangles = 1'000'000,
     .shadowSize = 2048,
     .shadowTaps = 8,
     .lightPerPixel = true,
     .outlineHulls = true,
     .bloom = true,
     .particles = 1},
    {.name = "full",
     .resolution = 2,
     .triangles = 1'600'000,
     .shadowSize = 4096,
     .shadowTaps = 16,
     .lightPerPixel = true,
     .grain = true,
     .outlineHulls = true,
     .bloom = true,
     .particles = 1},
};
constexpr int FramesToJudge = 8;
constexpr float TooLong = 1.25f, Quick = 0.6f;  // shares of the wished time
constexpr int LongestPatience = 120;
}  // namespace

const QualityStep& Quality::Step(int step) {
    return Ladder[std::clamp(step, 0, Best)];
}

void Quality::Fix(int fixedStep) {
    fixed = fixedStep >= 0;
    if (fixed) step = std::min(fixedStep, Best);
}

void Quality::Took(float seconds) {
    Judge(seconds > frameTime * TooLong, seconds < frameTime * Quick);
}

void Quality::CameAfter(float seconds) {
    constexpr float Away = 0.25f;  // whoever comes so late was hidden, or loaded something
    const bool isLate = seconds > frameTime * TooLong;
    if (seconds < Away) Judge(isLate, !isLate);
}

void Quality::Judge(bool isLate, bool isEarly) {
    if (fixed) return;
    frames++;
    late += isLate;
    early += isEarly;
    if (frames < FramesToJudge) return;
    const bool isSlow = late > frames / 2, hasRoom = early > frames * 3 / 4;
    frames = late = early = 0;
    if (isSlow && isOnTrial) patience = std::min(patience * 2, LongestPatience);
    isOnTrial = false;
    if (isSlow && step > coarsest) step--;
    ease = hasRoom ? ease + 1 : 0;
    if (ease < patience || step == finest) return;
    step++;
    ease = 0;
    isOnTrial = true;
}
