#include "engine/app/App.h"
#include "tools/play/Playground.h"

int main(int count, char** words) {
    int exitCode = 0;
    const auto options = Options::Parse("./play", count, words, exitCode);
    return options ? App::Run(*options, FillPlayground) : exitCode;
}
