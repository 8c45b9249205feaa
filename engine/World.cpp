#include "engine/World.h"

#include <cmath>

#include "engine/core/Random.h"
#include "engine/input/Input.h"
#include "engine/time/Routine.h"
#include "engine/tween/Tween.h"

World::World(uint64_t seed) {
    Clock::Begin();
    Input::Begin();
    Random::Game().Seed(seed);
    Random::Looks().Seed(seed + 1);
}

World::~World() {
    scene.Close();
    Tweens::EndAll();
}

// The order of a frame, which the whole game relies on.
void World::Frame(float seconds) {
    Clock::BeginFrame(seconds);
    Input::Deliver();
    while (Clock::PhysicsStepIsDue()) StepPhysics();
    scene.Run(Pass::Frame);
    Routines::ResumeInFrame();
    Tweens::Advance(TweenUpdate::Frame);
    scene.Run(Pass::AfterFrame);
    Tweens::Advance(TweenUpdate::AfterFrame);
    Routines::ResumeAtEndOfFrame();
    scene.DestroyDoomed();
}

void World::StepPhysics() {
    Clock::BeginPhysicsStep();
    scene.Run(Pass::Physics);
    Tweens::Advance(TweenUpdate::Physics);
    Routines::ResumeAfterPhysics();
    Clock::EndPhysicsStep();
}

void World::Simulate(float seconds) {
    const int frames = int(std::lround(seconds / FrameLength));
    for (int i = 0; i < frames; i++) Frame();
}
