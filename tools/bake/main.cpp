#include <cstdio>
#include <exception>
#include <string>
#include <vector>

#include "tools/bake/Bakery.h"
#include "tools/bake/Preview.h"

namespace {
constexpr const char* Usage =
    "bake ART_FOLDER OUT_FOLDER [NAME...]                     bakes the recipes that changed\n"
    "bake --picture OUT_FOLDER MODEL PICTURE.png [CLIP]       draws what was baked\n";

int DrawPicture(const std::vector<std::string>& arguments) {
    const std::string clip = arguments.size() > 4 ? arguments[4] : "";
    DrawPreview(arguments[1] + "/models/" + arguments[2] + ".glb", clip, arguments[3]);
    return 0;
}
}  // namespace

int main(int count, char** words) {
    const std::vector<std::string> arguments(words + 1, words + count);
    const bool picture = !arguments.empty() && arguments[0] == "--picture";
    if (arguments.size() < (picture ? 4 : 2)) {
        std::fputs(Usage, stderr);
        return 2;
    }
    try {
        if (picture) return DrawPicture(arguments);
        const Bakery bakery(arguments[0], arguments[1]);
        return bakery.Bake({arguments.begin() + 2, arguments.end()}).mistakes > 0 ? 1 : 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
