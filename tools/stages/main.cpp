// stage NAME [words] [options]: opens one small situation; stage --list names them.
#include <cstdio>
#include <cstring>

#include "engine/app/App.h"
#include "engine/cameras/Screen.h"
#include "engine/files/ScratchFolder.h"
#include "tools/stages/Stage.h"

namespace {
constexpr int BadUsage = 2;

void List() {
    for (const Stage* stage : Stage::All()) std::printf("%-20s %s\n", stage->name, stage->shows);
}
/// Plays a phone with a notch, however it is held.
void CutNotch() {
    Screen::Aspect() > 1 ? Screen::SetNotch(0.05f, 0.02f, 0, 0) : Screen::SetNotch(0, 0.02f, 0, 0.05f);
}
}  // namespace

int main(int count, char** words) {
    const char* name = count > 1 ? words[1] : "--help";
    if (!std::strcmp(name, "--list")) return List(), 0;
    if (!std::strcmp(name, "--help") || !std::strcmp(name, "-h")) {
        std::printf("./stage NAME [words] [options]\nThe word notch plays a phone that has one.\n%s\nStages:\n",
                    Options::Help());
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
    std::vector<std::string> others = options->words;
    const bool hasNotch = std::erase(others, "notch") > 0;
    return App::Run(*options, [&](World& world) {
        if (hasNotch) CutNotch();
        stage->fill(world, others);
    });
}
