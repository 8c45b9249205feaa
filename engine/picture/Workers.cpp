#include "engine/picture/Workers.h"

#include <algorithm>

Workers::Workers() {
    const int helpers = std::clamp(int(std::thread::hardware_concurrency()) - 1, 0, 15);
    for (int i = 0; i < helpers; i++) {
        threads.emplace_back([this] {
            std::unique_lock lock(mutex);
            for (int seen = 0;;) {
                begins.wait(lock, [&] { return quits || round != seen; });
                if (quits) return;
                seen = round;
                if (!job) continue;
                const auto& shared = *job;
                const int end = count;
                busy++;
                lock.unlock();
                Work(shared, end);
                lock.lock();
                if (--busy == 0) ends.notify_all();
            }
        });
    }
}

Workers::~Workers() {
    {
        std::lock_guard lock(mutex);
        quits = true;
    }
    begins.notify_all();
    for (std::thread& thread : threads) thread.join();
}

void Workers::Run(int newCount, const std::function<void(int)>& newJob) {
    {
        std::lock_guard lock(mutex);
        job = &newJob;
        count = newCount;
        next = 0;
        round++;
    }
    begins.notify_all();
    Work(newJob, newCount);
    std::unique_lock lock(mutex);
    job = nullptr;  // who wakes up late finds nothing to do
    ends.wait(lock, [this] { return busy == 0; });
}

void Workers::Work(const std::function<void(int)>& shared, int end) {
    for (int i = next++; i < end; i = next++) shared(i);
}
