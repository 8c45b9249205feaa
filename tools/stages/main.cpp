// stage NAME [words] [options]: opens one small situation; stage --list names them.
#include <cstdio>
#include <cstring>

#include "engine/app/App.h"
#include "engine/files/ScratchFolder.h"
#include "tools/stages/Stage.h"

namespace {
constexpr int BadUsage = 2;

void List() {
    for (const Stage* stage : Stage::All()) std::printf("%-20s %s\n", stage->name, stage->shows);
}
}  // namespace

int main(int count, char** words) {
    const char* name = count > 1 ? words[1] : "--help";
    if (!std::strcmp(name, "--list")) return List(), 0;
    if (!std::strcmp(name, "--help") || !std::strcmp(name, "-h")) {
        std::printf("./stage NAME [words] [options]\n%s\nStages:\n", Options::Help());
        return List(), 0;
    }
    const Stage* stage = Stage::Find(name);
    if (!stage) {
        std::fprintf(stderr, "No stage is called %s. There are:\n", name);
        return List(), BadUsage;
    }
    int exitCode = 0;
    const auto options =
        Options::Parse({.program = std::string("./stage ") + name, .takesWords = true}, count - 1, words + 1, exitCode);
    if (!options) return exitCode;
    const ScratchFolder saves;
    return App::Run(*options, [&](World& world) { stage->fill(world, options->words); });
}
