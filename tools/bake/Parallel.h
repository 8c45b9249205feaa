#pragma once
#include <algorithm>
#include <atomic>
#include <thread>
#include <vector>

/// Calls work(0) to work(count - 1) on all cores and returns when the last has ended. The work must not throw.
template <class Work>
void Parallel(size_t count, const Work& work) {
    std::atomic<size_t> next = 0;
    const auto run = [&] {
        for (size_t i = next++; i < count; i = next++) work(i);
    };
    std::vector<std::jthread> helpers;
    const size_t cores = std::max(1u, std::thread::hardware_concurrency());
    for (size_t i = 1; i < std::min(count, cores); i++) helpers.emplace_back(run);
    run();
}
