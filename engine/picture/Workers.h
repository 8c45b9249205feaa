#pragma once
#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

/// Threads that stay and share out short work.
class Workers {
public:
    Workers();
    ~Workers();
    Workers(const Workers&) = delete;

    /// Calls job(0) to job(count - 1) on all cores and returns when the last has ended.
    void Run(int count, const std::function<void(int)>& job);

private:
    std::mutex mutex;
    std::condition_variable begins, ends;
    const std::function<void(int)>* job = nullptr;
    std::atomic<int> next{0};
    int count = 0, round = 0, busy = 0;
    bool quits = false;
    std::vector<std::thread> threads;

    void Work(const std::function<void(int)>& shared, int end);
};
