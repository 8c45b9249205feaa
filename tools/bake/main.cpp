#include <cstdio>
#include <string>
#include <vector>

#include "tools/bake/Bakery.h"

int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "bake ART_FOLDER OUT_FOLDER [NAME...]: bakes the recipes that changed\n");
        return 2;
    }
    const std::vector<std::string> names(arguments + 3, arguments + count);
    const Bakery::Outcome outcome = Bakery(arguments[1], arguments[2]).Bake(names);
    return outcome.mistakes > 0 ? 1 : 0;
}
