#pragma once
#include <algorithm>
#include <chrono>

/// One line of `./bench`: MEASURE(text_1000, "ms") { return ...; } gives a number and says its unit.
struct Measurement {
    const char* name;
    const char* unit;
    double (*run)();

    Measurement(const char* name, const char* unit, double (*run)());
};

#define MEASURE(name, unit)                                      \
    static double Measure_##name();                              \
    static Measurement name##_line{#name, unit, Measure_##name}; \
    static double Measure_##name()

/// How often this program took memory from the heap so far.
long Allocations();

/// Milliseconds of the quickest of several runs: other work on the machine only ever adds time.
template <class Work>
double BestMilliseconds(int runs, Work work) {
    using Clock = std::chrono::steady_clock;
    double best = 1e30;
    for (int i = 0; i < runs; i++) {
        const auto start = Clock::now();
        work();
        best = std::min(best, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    }
    return best;
}
