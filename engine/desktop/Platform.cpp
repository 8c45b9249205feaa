#include "engine/app/Platform.h"

#include <chrono>
#include <thread>

#include "engine/app/App.h"
#include "engine/desktop/SuddenEnds.h"

namespace {
/// Wakes up as often as the game wishes for frames, and says how long the last one took.
class Pace {
public:
    float WaitForNextFrame() {
        using namespace std::chrono;
        const auto length = duration_cast<Clock::duration>(duration<double>(1.0 / Time::WishedFrameRate));
        std::this_thread::sleep_until(last + length);
        const auto now = Clock::now();
        return duration<float>(now - std::exchange(last, now)).count();
    }

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last = Clock::now();
};
}  // namespace

int Platform::Run(std::unique_ptr<App> app) {
    Pace pace;
    while (!app->IsOver()) {
        if (app->IsResting()) Window::WaitForNews();
        app->Frame(pace.WaitForNextFrame());
    }
    const int exitCode = app->End();
    SuddenEnds::EverythingIsSaved(exitCode);
    return exitCode;
}
