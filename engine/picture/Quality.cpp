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
     .particles = 0.5f},
    {.name = "software",
     .resolution = 1,
     .triangles = 170'000,
     .shadowSize = 1024,
     .shadowTaps = 1,
     .bloom = true,
     .particles = 1},
    {.name = "phone",
     .resolution = 0.8f,
     .triangles = 500'000,
     .shadowSize = 1024,
     .shadowTaps = 1,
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
constexpr int FramesToJudge = 20;
constexpr int LongestPatience = 3600;
}  // namespace

const QualityStep& Quality::Step(int step) {
    return Ladder[std::clamp(step, 0, Best)];
}

void Quality::Fix(int fixedStep) {
    step = std::clamp(fixedStep, 0, Best);
    fixed = true;
}

void Quality::Took(float seconds) {
    if (fixed) return;
    average = frames == 0 ? seconds : average + (seconds - average) * 0.1f;
    frames++;
    if (frames < FramesToJudge) return;
    if (average > frameTime * 1.25f && step > 0) {
        // a step up that failed is not tried again soon
        if (frames < patience) patience = std::min(patience * 2, LongestPatience);
        step--;
        frames = 0;
    } else if (average < frameTime * 0.6f && frames > patience && step < finest) {
        step++;
        frames = 0;
    }
}
