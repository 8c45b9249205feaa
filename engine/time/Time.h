#pragma once
#include <cstdint>
#include <string_view>

/// The game's clocks. They move only when the world is stepped, never by the machine's clock.
namespace Time {
constexpr float StepLength = 0.02f;   // of physics
constexpr float LongestFrame = 0.1f;  // of game time: after a hitch the game is late, it does not leap
constexpr int WishedFrameRate = 60;   // frames a second, where the machine can
constexpr double Rounding = 1e-5;     // seconds that no wait is about: sixty frames of 1/60 s make a second

double Now();   // game seconds since the scene began
float Delta();  // game seconds of this frame; inside a physics step StepLength
double Real();  // unscaled seconds since the scene began
float UnscaledDelta();
int Frame();    // number of the frame, from 1
float Scale();  // how fast game time runs; 0 while paused
bool InStep();  // inside a physics step

/// Stops game time until the same reason is closed, by whomever. Opening a reason twice counts once.
void OpenPause(std::string_view reason);
void ClosePause(std::string_view reason);
bool IsPaused();
/// Forgets every request and pause: for setting up a run, resuming one, and going home.
void ClearRequests();
}  // namespace Time

/// Asks for a speed of game time for as long as it lives. Of all that is asked, the smallest holds.
class TimeRequest {
public:
    TimeRequest() = default;
    explicit TimeRequest(float scale) { Set(scale); }
    TimeRequest(TimeRequest&& other) noexcept;
    TimeRequest& operator=(TimeRequest&& other) noexcept;
    ~TimeRequest() { Release(); }

    /// Once the owner of time has cleared all requests, an old one asks in vain until it is made anew.
    void Set(float scale);
    void Release();

private:
    uint32_t number = 0;
};

/// What the world does with the clocks.
namespace Clock {
void Begin();  // a new scene
void BeginFrame(float realSeconds);
bool PhysicsStepIsDue();
void BeginPhysicsStep();
void EndPhysicsStep();
/// How much of the physics step to come has passed already, 0 to 1.
float ShareOfNextStep();
}  // namespace Clock
