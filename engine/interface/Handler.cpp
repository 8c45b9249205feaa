#include "engine/interface/Handler.h"

namespace {
/// Stands in the place of a running handler, and notices when it has to go.
struct StandIn {
    bool* gone;

    explicit StandIn(bool& gone) : gone(&gone) {}
    StandIn(StandIn&& other) noexcept : gone(std::exchange(other.gone, nullptr)) {}
    ~StandIn() {
        if (gone) *gone = true;
    }
    void operator()() const {}
};

/// The handler returns to its place also if it throws.
struct Running {
    Callback<void()>& place;
    Callback<void()> handler = std::move(place);
    bool gone = false;

    ~Running() {
        if (!gone) place = std::move(handler);
    }
};
}  // namespace

void RunHandler(Callback<void()>& place) {
    if (!place) return;
    Running running{place};
    place = StandIn(running.gone);
    running.handler();
}
