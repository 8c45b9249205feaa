#include "engine/app/Options.h"

#include <cmath>
#include <cstdio>
#include <functional>

#include "engine/core/Text.h"

namespace {
constexpr int BadUsage = 2;
constexpr int LargestSide = 8192;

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
    return options.seconds > 0 && std::isfinite(options.seconds);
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

template <std::string Options::*field>
bool ReadName(std::string_view text, Options& options) {
    options.*field = text;
    return !text.empty();
}

struct Choice {
    std::string_view name;
    const char* wants;
    bool (*read)(std::string_view text, Options& options);
};
constexpr Choice Choices[] = {
    {"--seconds", "a number above 0", ReadSeconds},        {"--size", "a size like 1280x720", ReadSize},
    {"--seed", "a whole number above 0", ReadSeed},        {"--data", "a folder", ReadName<&Options::data>},
    {"--shot", "a file name", ReadName<&Options::shot>},   {"--strip", "a number from 1 to 64", ReadStrip},
    {"--input", "a file name", ReadName<&Options::input>}, {"--record", "a file name", ReadName<&Options::record>},
};

const Choice* Find(std::string_view name) {
    for (const Choice& choice : Choices) {
        if (choice.name == name) return &choice;
    }
    return nullptr;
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
           "  --data DIR      where saves go\n"
           "  --debug         shows colliders, rays and paths; F3 does so while it runs\n";
}

std::optional<Options> Options::Parse(const std::string& program, int count, char** words, int& exitCode) {
    Options options{.program = program};
    exitCode = BadUsage;
    for (int i = 1; i < count; i++) {
        const std::string_view word = words[i];
        if (word == "--help" || word == "-h") {
            std::printf("%s [options]\n%s", program.c_str(), Help());
            exitCode = 0;
            return {};
        }
        if (word == "--debug") {
            options.debug = true;
        } else if (!word.starts_with("--")) {
            options.words.emplace_back(word);
        } else if (const Choice* choice = Find(word); !choice) {
            std::fprintf(stderr, "%s is no option; %s --help names them\n", words[i], program.c_str());
            return {};
        } else if (++i >= count || !choice->read(words[i], options)) {
            std::fprintf(stderr, "%s wants %s\n", words[i - 1], choice->wants);
            return {};
        }
    }
    return options;
}
