// stage NAME [words] [options]: opens one small situation; stage --list names them.
#include <algorithm>
#include <cstdio>
#include <cstring>

#include "engine/app/App.h"
#include "engine/cameras/Screen.h"
#include "engine/files/ScratchFolder.h"
#include "game/run/ChapterController.h"
#include "tools/stages/Stage.h"

namespace {
constexpr int BadUsage = 2;

void List() {
    for (const Stage* stage : Stage::All()) std::printf("%-20s %s\n", stage->name, stage->shows);
}

/// What covers a phone that is held upright: its camera above, the system's bar below; shares of its height.
struct Phone {
    std::string_view name;
    float camera, bar;
};
constexpr Phone Phones[] = {{"notch", 0.05f, 0.02f}, {"island", 0.07f, 0.04f}, {"hole", 0.035f, 0}};

/// Plays the phone that a word names, however it is held. False if it names none.
bool PlayPhone(const std::string& word) {
    const Vec2 size = Screen::Size();
    Vec4 covered;
    if (std::sscanf(word.c_str(), "insets=%f,%f,%f,%f", &covered.x, &covered.y, &covered.z, &covered.w) == 4) {
        Screen::SetNotch(covered.x / size.x, covered.y / size.y, covered.z / size.x, covered.w / size.y);
        return true;
    }
    const auto phone = std::ranges::find(Phones, word, &Phone::name);
    if (phone == std::end(Phones)) return false;
    const auto [name, camera, bar] = *phone;
    Screen::Aspect() > 1 ? Screen::SetNotch(camera, bar, 0, 0) : Screen::SetNotch(0, bar, 0, camera);
    return true;
}
}  // namespace

int main(int count, char** words) {
    const char* name = count > 1 ? words[1] : "--help";
    if (!std::strcmp(name, "--list")) return List(), 0;
    if (!std::strcmp(name, "--help") || !std::strcmp(name, "-h")) {
        std::printf(
            "./stage NAME [words] [options]\n"
            "The words notch, island and hole play a phone that has one. So does insets=LEFT,LOWER,RIGHT,UPPER\n"
            "with the pixels that are covered of each edge. The word capture shows the game as films want "
            "it.\n%s\nStages:\n",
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
    ChapterController::isCheating_APK = std::erase(others, "capture") > 0;
    return App::Run(*options, [&](World& world) {
        std::erase_if(others, PlayPhone);
        stage->fill(world, others);
    });
}
