/*
 * Keeps game, real and physics time in one shared state. BeginFrame moves real and game time on;
 * physics time then catches up in fixed steps for as long as PhysicsStepIsDue says so. Between
 * BeginPhysicsStep and EndPhysicsStep, Now and both deltas answer for the step instead of the
 * frame. The scale is worked out anew whenever a pause or request changes.
 */
#include "engine/time/Time.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

namespace {
struct Request {
    uint32_t number;
    float scale;
};

struct Clocks {
    double game = 0, real = 0, physics = 0;
    float delta = 0, unscaledDelta = 0;
    int frame = 0;
    bool insideStep = false;
    std::vector<Request> requests;
    std::vector<std::string> pauses;
    float scale = 1;
};
Clocks clocks;
// Kept outside the clocks, so that Begin doesn't set it back: a request left from an earlier scene
// can't share its number with a new one.
uint32_t lastRequest = 0;

void RefreshScale() {
    const auto slowest = std::min_element(clocks.requests.begin(), clocks.requests.end(),
                                          [](const Request& a, const Request& b) { return a.scale < b.scale; });
    // Any pause wins. Otherwise the smallest request holds, 0.2 out of 0.5 and 0.2, with negative
    // ones taken as 0; without requests it is 1.
    clocks.scale = !clocks.pauses.empty() ? 0 : slowest == clocks.requests.end() ? 1 : std::max(slowest->scale, 0.0f);
}
}  // namespace

double Time::Now() {
    return clocks.insideStep ? clocks.physics : clocks.game;
}
float Time::Delta() {
    return clocks.insideStep ? StepLength : clocks.delta;
}
double Time::Real() {
    return clocks.real;
}
float Time::UnscaledDelta() {
    return clocks.insideStep ? StepLength : clocks.unscaledDelta;
}
int Time::Frame() {
    return clocks.frame;
}
float Time::Scale() {
    return clocks.scale;
}
bool Time::InStep() {
    return clocks.insideStep;
}

void Time::OpenPause(std::string_view reason) {
    if (std::find(clocks.pauses.begin(), clocks.pauses.end(), reason) == clocks.pauses.end()) {
        clocks.pauses.emplace_back(reason);
    }
    RefreshScale();
}

void Time::ClosePause(std::string_view reason) {
    std::erase(clocks.pauses, reason);
    RefreshScale();
}

bool Time::IsPaused() {
    return !clocks.pauses.empty();
}

void Time::ClearRequests() {
    clocks.requests.clear();
    clocks.pauses.clear();
    RefreshScale();
}

// The one moved from keeps 0, so its destructor doesn't release the request.
TimeRequest::TimeRequest(TimeRequest&& other) noexcept : number(std::exchange(other.number, 0)) {}

TimeRequest& TimeRequest::operator=(TimeRequest&& other) noexcept {
    if (this == &other) return *this;
    // Its own request goes first; once the number is overwritten, nobody could release it.
    Release();
    number = std::exchange(other.number, 0);
    return *this;
}

void TimeRequest::Set(float scale) {
    if (number == 0) {
        number = ++lastRequest;
        clocks.requests.push_back({number, scale});
    }
    for (Request& request : clocks.requests) {
        if (request.number == number) request.scale = scale;
    }
    RefreshScale();
}

void TimeRequest::Release() {
    if (number == 0) return;
    std::erase_if(clocks.requests, [this](const Request& request) { return request.number == number; });
    number = 0;
    RefreshScale();
}

void Clock::Begin() {
    clocks = {};
}

void Clock::BeginFrame(float realSeconds) {
    clocks.frame++;
    clocks.unscaledDelta = realSeconds;
    clocks.real += realSeconds;
    // Capped after scaling: a hitch of 0.5 s at scale 1 moves game time by 0.1 s but real time by
    // all of 0.5 s.
    clocks.delta = std::min(realSeconds * clocks.scale, Time::LongestFrame);
    clocks.game += clocks.delta;
}

bool Clock::PhysicsStepIsDue() {
    // At game time 0.05 and physics time 0, two steps are due, up to 0.04; the share of the next
    // is then 0.5.
    return clocks.scale > 0 && clocks.physics + Time::StepLength <= clocks.game + Time::Rounding;
}

void Clock::BeginPhysicsStep() {
    clocks.physics += double(Time::StepLength);
    clocks.insideStep = true;
}

void Clock::EndPhysicsStep() {
    clocks.insideStep = false;
}

float Clock::ShareOfNextStep() {
    return float(std::clamp((clocks.game - clocks.physics) / double(Time::StepLength), 0.0, 1.0));
}
