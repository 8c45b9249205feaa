#pragma once
#include <coroutine>
#include <cstdint>

#include "engine/core/Callback.h"

class Component;

/// Tells a routine apart from all others, for stopping it, waiting for it or asking whether it still runs.
struct RoutineHandle {
    uint32_t place = 0;
    uint32_t generation = 0;

    bool IsRunning() const;
};

/// Something that goes on over several frames: Routine Blink() { ...; co_await Seconds(0.2f); ... }
/// Started with Component::StartRoutine, it runs at once up to its first wait.
class Routine {
public:
    struct promise_type {
        RoutineHandle self;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { throw; }
        // Frames come from a store of their own: a warm game starts routines without allocating.
        static void* operator new(size_t size);
        static void operator delete(void* frame, size_t size);
    };

    explicit Routine(std::coroutine_handle<promise_type> frame) : frame(frame) {}
    Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (frame) frame.destroy();
    }

private:
    friend struct RoutineRunner;
    std::coroutine_handle<promise_type> frame;
};

/// What a routine can wait for. Each waiting routine counts its own time and goes on once a frame at most.
struct Wait {
    enum class For { Frame, EndOfFrame, PhysicsStep, GameTime, RealTime, Condition, Routine };
    For what = For::Frame;
    double seconds = 0;
    Callback<bool()> condition = {};
    RoutineHandle routine = {};

    bool await_ready() const noexcept { return what == For::Routine && !routine.IsRunning(); }
    void await_suspend(std::coroutine_handle<Routine::promise_type> waiting);
    void await_resume() const noexcept {}
};

inline Wait NextFrame() {
    return {};
}
inline Wait EndOfFrame() {
    return {Wait::For::EndOfFrame};
}
inline Wait PhysicsStep() {
    return {Wait::For::PhysicsStep};
}
inline Wait Seconds(float seconds) {
    return {Wait::For::GameTime, seconds};
}
inline Wait RealSeconds(float seconds) {
    return {Wait::For::RealTime, seconds};
}
inline Wait Until(Callback<bool()> condition) {
    return {Wait::For::Condition, 0, std::move(condition)};
}
/// Waits until another routine ends, in whatever way: co_await StartRoutine(FadeOut());
inline Wait operator co_await(RoutineHandle routine) {
    return {Wait::For::Routine, 0, {}, routine};
}

/// Waits once, then calls.
Routine CallAfter(Wait wait, Callback<void()> call);

/// All running routines, and free ones that belong to nobody.
namespace Routines {
RoutineHandle Start(Component* owner, Routine routine);
void Stop(const RoutineHandle& routine);
void StopAllOf(const Component& owner);

/// Calls once after a while, whatever happens to the scene's objects, until stopped by its handle.
RoutineHandle After(float gameSeconds, Callback<void()> call);
RoutineHandle AfterReal(float realSeconds, Callback<void()> call);

// What the world does with them.
void ResumeAfterPhysics();
void ResumeInFrame();
void ResumeAtEndOfFrame();
void StopAll();
}  // namespace Routines
