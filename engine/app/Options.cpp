#include "engine/app/Options.h"

#include <algorithm>
#include <cstdio>

#include "engine/core/Text.h"
#include "engine/picture/Quality.h"

namespace {
constexpr int BadUsage = 2;
constexpr int LargestSide = 8192;
constexpr float LongestRun = 24 * 60 * 60;  // seconds

bool ReadSize(std::string_view text, Options& options) {
    const size_t cross = text.find('x');
    if (cross == std::string_view::npos) return false;
    const auto width = ParseWhole(text.substr(0, cross)), height = ParseWhole(text.substr(cross + 1));
    options.width = width.value_or(0);
    options.height = height.value_or(0);
    return options.width > 0 && options.height > 0 && options.width <= LargestSide && options.height <= LargestSide;
}

bool ReadSeconds(std::string_view text, Options& options) {
    options.seconds = ParseReal(text).value_or(0);
    return options.seconds > 0 && options.seconds <= LongestRun;
}

bool ReadSeed(std::string_view text, Options& options) {
    const int seed = ParseWhole(text).value_or(0);
    options.seed = uint64_t(seed);
    return seed > 0;
}

bool ReadStrip(std::string_view text, Options& options) {
    options.strip = ParseWhole(text).value_or(0);
    return options.strip > 0 && options.strip <= 64;
}

bool ReadQuality(std::string_view text, Options& options) {
    for (int step = 0; step < Quality::Steps; step++) {
        if (IsSameText(Quality::Step(step).name, text)) options.quality = step;
    }
    return options.quality >= 0;
}

bool TurnDebugOn(std::string_view, Options& options) {
    return options.debug = true;
}

template <std::string Options::*field>
bool ReadName(std::string_view text, Options& options) {
    options.*field = text;
    return !text.empty();
}

struct Choice {
    std::string_view name;
    const char* wants;  // missing if the name says it all
    const char* example;
    bool (*read)(std::string_view text, Options& options);
};
constexpr Choice Choices[] = {
    {"--seconds", "a number above 0, at most a day", "--seconds 5", ReadSeconds},
    {"--size", "a width and a height", "--size 1280x720", ReadSize},
    {"--seed", "a whole number above 0", "--seed 7", ReadSeed},
    {"--data", "a folder", "--data saves", ReadName<&Options::data>},
    {"--shot", "a file name", "--shot shot.png", ReadName<&Options::shot>},
    {"--strip", "a number from 1 to 64", "--strip 6", ReadStrip},
    {"--quality", "plain, software, \"old phone\", phone, fine or full", "--quality plain", ReadQuality},
    {"--input", "a file name", "--input walk.txt", ReadName<&Options::input>},
    {"--record", "a file name", "--record walk.txt", ReadName<&Options::record>},
    {"--link", "an address", "--link shamblestorm://open?campaign=spring", ReadName<&Options::link>},
    {"--debug", nullptr, "--debug", TurnDebugOn},
};

const Choice* Find(std::string_view name) {
    const auto found = std::ranges::find(Choices, name, &Choice::name);
    return found == std::end(Choices) ? nullptr : found;
}

/// The option that someone meant who wrote -seconds, --seconds=5 or seconds.
const Choice* FindMeant(std::string_view word) {
    word = word.substr(0, word.find('='));
    word.remove_prefix(std::min(word.find_first_not_of('-'), word.size()));
    return Find(Text("--", word));
}

void Refuse(const std::string& program, const char* word) {
    if (const Choice* meant = FindMeant(word)) {
        std::fprintf(stderr, "%s is no option. Write: %s %s\n", word, program.c_str(), meant->example);
    } else {
        std::fprintf(stderr, "%s is no option; %s --help names them\n", word, program.c_str());
    }
}
}  // namespace

const char* Options::Help() {
    return "  --size WxH      of the window or picture: 1280x720, or 1080x1920 for an upright phone\n"
           "  --seconds S     ends after S seconds of the run, in steps of 1/60 s\n"
           "  --seed N        same seed and same input, same run\n"
           "  --input FILE    plays what is written there, one event a line:\n"
           "                  SECONDS down|move|up POINTER X Y (0 to 1 from the bottom left), or SECONDS key NAME 1|0\n"
           "  --record FILE   writes such a file\n"
           "  --shot FILE     runs without a window and writes the last picture as PNG\n"
           "  --strip N       N pictures side by side in it, from all over the run\n"
           "  --data DIR      where saves go; without it a picture leaves yours alone\n"
           "  --quality STEP  as weaker machines draw it: plain, software, \"old phone\", phone, fine or full\n"
           "  --link ADDRESS  opens the game as such a link on a phone does\n"
           "  --debug         shows colliders, rays and paths; F3 does so while it runs\n";
}

std::optional<Options> Options::Parse(Options options, int count, char** words, int& exitCode) {
    exitCode = BadUsage;
    for (int i = 1; i < count; i++) {
        const std::string_view word = words[i];
        if (word == "--help" || word == "-h") {
            std::printf("%s [options]\n%s", options.program.c_str(), Help());
            exitCode = 0;
            return {};
        }
        if (options.takesWords && !word.starts_with('-')) {
            options.words.emplace_back(word);
        } else if (const Choice* choice = Find(word); !choice) {
            Refuse(options.program, words[i]);
            return {};
        } else if (!choice->wants) {
            choice->read({}, options);
        } else if (++i >= count || !choice->read(words[i], options)) {
            std::fprintf(stderr, "%s wants %s, like %s\n", words[i - 1], choice->wants, choice->example);
            return {};
        }
    }
    return options;
}
