#include "tools/stages/Stage.h"

#include <algorithm>
#include <vector>

namespace {
std::vector<const Stage*>& Stages() {
    static std::vector<const Stage*> stages;
    return stages;
}
}  // namespace

Stage::Stage(const char* name, const char* shows, void (*fill)(World& world, Words words))
    : name(name), shows(shows), fill(fill) {
    const auto isBefore = [](const Stage* a, const Stage* b) { return std::string_view(a->name) < b->name; };
    Stages().insert(std::upper_bound(Stages().begin(), Stages().end(), this, isBefore), this);
}

std::span<const Stage* const> Stage::All() {
    return Stages();
}

const Stage* Stage::Find(std::string_view name) {
    for (const Stage* stage : All()) {
        if (stage->name == name) return stage;
    }
    return nullptr;
}
