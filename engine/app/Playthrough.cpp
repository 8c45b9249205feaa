#include "engine/app/Playthrough.h"

#include <random>

#include "engine/debug/DebugDraw.h"
#include "engine/files/Files.h"

namespace {
uint64_t ChooseSeed(const Options& options) {
    if (options.seed) return options.seed;
    return options.shot.empty() ? std::random_device()() : 1;  // pictures can be repeated
}
}  // namespace

Playthrough::Playthrough(const Options& options, InputFile input)
    : world(ChooseSeed(options)), record(options.record), input(std::move(input)) {}

void Playthrough::Step(float seconds) {
    const double begin = Time::Real();
    input.PostUntil(begin + World::FrameLength / 2);  // what is written for a moment comes in its nearest frame
    world.Frame(seconds);
    if (!record.empty()) recorded += InputFile::Record(begin);
    if (Input::WasPressed("F3")) DebugDraw::SetOn(!DebugDraw::IsOn());
}

void Playthrough::End() {
    world.scene.Close();
    if (!record.empty()) Files::Write(record, recorded);
}
