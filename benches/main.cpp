// benches [NAME]: runs the measurements whose name contains NAME and prints name, value and unit, parted by tabs.
#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <new>
#include <string_view>
#include <vector>

#include "benches/Measure.h"
#include "engine/core/Log.h"
#include "engine/files/ScratchFolder.h"

namespace {
std::atomic<long> allocations{0};
}

long Allocations() {
    return allocations;
}
void* operator new(size_t size) {
    allocations++;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}

static std::vector<Measurement*>& All() {
    static std::vector<Measurement*> all;
    return all;
}

Measurement::Measurement(const char* name, const char* unit, double (*run)()) : name(name), unit(unit), run(run) {
    All().push_back(this);
}

int main(int count, char** words) {
    const std::string_view wanted = count > 1 ? words[1] : "";
    Log::SetLowestPrinted(Log::Level::Warning);
    const ScratchFolder saves;
    std::sort(All().begin(), All().end(),
              [](auto* a, auto* b) { return std::string_view(a->name) < std::string_view(b->name); });
    int found = 0;
    for (Measurement* one : All()) {
        if (std::string_view(one->name).find(wanted) == std::string_view::npos) continue;
        std::printf("%s\t%.4g\t%s\n", one->name, one->run(), one->unit);
        std::fflush(stdout);
        found++;
    }
    if (!found) std::fprintf(stderr, "no measurement is called %s\n", std::string(wanted).c_str());
    return found ? 0 : 1;
}
