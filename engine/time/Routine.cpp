/*
 * Keeps coroutines in numbered places and resumes each one when what it waits for has come.
 * Starting a routine moves its frame into a place and runs it to its first co_await, which leaves
 * a Wait in that place. The Resume functions then walk the routines in the order they were started
 * and ask each whether its kind of wait is over. A routine that ends or is stopped gives its place
 * back under a new generation, so old handles no longer find it.
 */
#include "engine/time/Routine.h"

#include <array>
#include <deque>
#include <vector>

#include "engine/core/Log.h"
#include "engine/scene/Object.h"
#include "engine/time/Time.h"

namespace {
struct Running {
    std::coroutine_handle<Routine::promise_type> frame;
    Ref<Component> owner;
    bool onStack = false;  // its code runs right now: it can't be taken away under its own feet
    bool stopped = false;
    // Starts at 1, so a default handle with generation 0 finds no routine.
    uint32_t generation = 1;
    int waitsSince = 0;  // frame number
    Wait wait;
};
std::deque<Running> places;  // a deque never moves them: a condition may start routines while it is asked
std::vector<uint32_t> freePlaces;
std::vector<RoutineHandle> order;  // as started

// Handles may outlive their routine. If the one in place 3 with generation 1 ends, the place moves
// on to generation 2 and the old handle gives null, even once the place is taken again.
Running* Find(const RoutineHandle& handle) {
    if (handle.place >= places.size() || places[handle.place].generation != handle.generation) return nullptr;
    return &places[handle.place];
}

/// Memory for coroutine frames, kept by size for the next one.
class FrameStore {
public:
    void* Take(size_t size) {
        const size_t shelf = ShelfOf(size);
        if (shelf >= shelves.size()) return ::operator new(size);
        // Rounded up to the full shelf size, so that any later frame of the same shelf fits: sizes
        // 65 to 128 share shelf 1 and get 128 bytes. Frames above 4096 bytes have no shelf.
        if (shelves[shelf].empty()) return ::operator new((shelf + 1) * Step);
        void* frame = shelves[shelf].back();
        shelves[shelf].pop_back();
        return frame;
    }
    void Return(void* frame, size_t size) {
        const size_t shelf = ShelfOf(size);
        shelf < shelves.size() ? shelves[shelf].push_back(frame) : ::operator delete(frame);
    }
    ~FrameStore() {
        for (auto& shelf : shelves) {
            for (void* frame : shelf) ::operator delete(frame);
        }
    }

private:
    static constexpr size_t Step = 64;
    std::array<std::vector<void*>, 64> shelves;

    static size_t ShelfOf(size_t size) { return (size - 1) / Step; }
};
FrameStore frameStore;
}  // namespace

/// Brings routines into being, runs them from wait to wait and clears them away.
struct RoutineRunner {
    static RoutineHandle Start(Component* owner, Routine& routine) {
        if (freePlaces.empty()) {
            freePlaces.push_back(uint32_t(places.size()));
            places.emplace_back();
        }
        const uint32_t place = freePlaces.back();
        freePlaces.pop_back();
        Running& running = places[place];
        // Takes the frame over. The Routine is left with null, or its destructor would destroy a
        // frame that is still to run.
        running.frame = std::exchange(routine.frame, nullptr);
        running.owner = owner;
        if (owner) owner->routines++;
        running.stopped = false;
        const RoutineHandle handle{place, running.generation};
        // Must be set before the first Run: await_suspend finds the routine's place through it.
        running.frame.promise().self = handle;
        // Queued before it runs, so that routines it starts itself come later in the order.
        order.push_back(handle);
        Run(handle, [](const Running&) { return true; });
        return handle;
    }

    /// Goes on if it is due. The question is the routine's own code, too: it may stop the routine, or throw.
    template <class IsDue>
    static void Run(RoutineHandle handle, const IsDue& isDue) {
        Running* running = Find(handle);
        // A routine may reach this again through its own code, and a coroutine that is already
        // running must not be resumed.
        if (!running || running->onStack) return;
        running->onStack = true;
        try {
            // Asked again after the question: a condition that stops its own routine only sets the
            // mark, as onStack is set.
            if (isDue(*running) && !running->stopped) running->frame.resume();
        } catch (...) {
            Complain(*running);
            // If the condition threw, the frame still hangs at its wait and isn't done, so the
            // mark is what gets it ended.
            running->stopped = true;
        }
        running->onStack = false;
        if (running->stopped || running->frame.done()) End(handle);
    }

    static void Complain(const Running& running) {
        if (const Component* owner = running.owner) {
            Log::Error(*owner, Log::WhatWasThrown());
        } else {
            Log::Error("A routine ", Log::WhatWasThrown());
        }
    }

    static void End(const RoutineHandle& handle) {
        Running& running = places[handle.place];
        const auto frame = std::exchange(running.frame, nullptr);
        if (Component* owner = running.owner) owner->routines--;
        running.wait = {};
        // From here on the old handle finds nothing, so a local that stops this same routine while
        // it is destroyed does no harm.
        running.generation++;
        freePlaces.push_back(handle.place);
        frame.destroy();  // last: the locals it cleans up may start or stop others
    }

    static void Stop(const RoutineHandle& handle) {
        Running* running = Find(handle);
        if (!running) return;
        if (running->onStack) {
            // Only marked: Run clears it away once its code has come back.
            running->stopped = true;
        } else {
            End(handle);
        }
    }

    template <class IsDue>
    static void RunAll(const IsDue& isDue) {
        const size_t count = order.size();  // those started meanwhile wait at least for the next round
        // Goes by index and hands the handle over by value, since a routine that starts others
        // makes the list grow and may move it.
        for (size_t i = 0; i < count; i++) Run(order[i], isDue);
        std::erase_if(order, [](const RoutineHandle& handle) { return !Find(handle); });
    }

    /// Whoever waits for another routine goes on in the frame in which that one ends. The inner one began later, so the
    /// way back meets it first.
    static void RunThoseWhoWaitForOthers() {
        // If A waits for B and B for C, started in that order, the end of C lets B finish first
        // and then A, all in one pass.
        for (size_t i = order.size(); i-- > 0;) {
            Run(order[i], [](const Running& running) {
                const Wait& wait = running.wait;
                return wait.what == Wait::For::Routine && !wait.routine.IsRunning() && !HasRun(running);
            });
        }
    }

    // True if the routine reached its present wait in this very frame. The wait then starts
    // counting with the next one.
    static bool HasRun(const Running& running) { return running.waitsSince == Time::Frame(); }
};

bool RoutineHandle::IsRunning() const {
    return Find(*this);
}

void* Routine::promise_type::operator new(size_t size) {
    return frameStore.Take(size);
}
void Routine::promise_type::operator delete(void* frame, size_t size) {
    frameStore.Return(frame, size);
}

void Wait::await_suspend(std::coroutine_handle<Routine::promise_type> waiting) {
    Running& running = *Find(waiting.promise().self);
    // The wait moves out of the coroutine's frame into its place, where the Resume functions can
    // read it and count it down.
    running.wait = std::move(*this);
    running.waitsSince = Time::Frame();
}

RoutineHandle Routines::Start(Component* owner, Routine routine) {
    if (owner && !owner->object.IsActive()) {
        Log::Warning(*owner, "can't start a routine while its object is switched off");
        // The empty handle counts as not running, so a co_await on it goes straight on. The
        // routine's frame is destroyed without having run.
        return {};
    }
    return RoutineRunner::Start(owner, routine);
}

void Routines::Stop(const RoutineHandle& routine) {
    RoutineRunner::Stop(routine);
}

void Routines::StopAllOf(const Component& owner) {
    // End lowers the owner's count, so the walk can stop early. A routine that is running right
    // now stays counted until Run ends it.
    for (size_t i = 0; i < order.size() && owner.routines > 0; i++) {
        const Running* running = Find(order[i]);
        if (running && running->owner.Get() == &owner) RoutineRunner::Stop(order[i]);
    }
}

Routine CallAfter(Wait wait, Callback<void()> call) {
    co_await std::move(wait);
    call();
}

RoutineHandle Routines::After(float gameSeconds, Callback<void()> call) {
    return Start(nullptr, CallAfter(Seconds(gameSeconds), std::move(call)));
}

RoutineHandle Routines::AfterReal(float realSeconds, Callback<void()> call) {
    return Start(nullptr, CallAfter(RealSeconds(realSeconds), std::move(call)));
}

void Routines::ResumeAfterPhysics() {
    RoutineRunner::RunAll([](const Running& running) { return running.wait.what == Wait::For::PhysicsStep; });
}

void Routines::ResumeInFrame() {
    RoutineRunner::RunAll([](Running& running) {
        Wait& wait = running.wait;
        if (RoutineRunner::HasRun(running)) return false;
        switch (wait.what) {
            case Wait::For::Frame:
                return true;
            case Wait::For::GameTime:
                // With frames of 0.02 s, a wait of 0.05 s goes 0.03, 0.01, -0.01 and is over in
                // the third frame. The scale is asked too, or a wait of zero seconds would end
                // during a pause.
                return (wait.seconds -= double(Time::Delta())) <= Time::Rounding && Time::Scale() > 0;
            case Wait::For::RealTime:
                return (wait.seconds -= double(Time::UnscaledDelta())) <= Time::Rounding;
            case Wait::For::Condition:
                return wait.condition();
            default:
                return false;
        }
    });
    // Comes after the others, so that it sees every routine that has ended in this round.
    RoutineRunner::RunThoseWhoWaitForOthers();
}

void Routines::ResumeAtEndOfFrame() {
    RoutineRunner::RunAll([](const Running& running) { return running.wait.what == Wait::For::EndOfFrame; });
}

void Routines::StopAll() {
    // The size is read anew each time: locals destroyed here may start routines, and those are
    // stopped as well.
    for (size_t i = 0; i < order.size(); i++) RoutineRunner::Stop(order[i]);
    order.clear();
}
