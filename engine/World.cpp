#include "engine/World.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/core/Random.h"
#include "engine/sound/Sound.h"
#include "engine/time/Routine.h"
#include "engine/tween/Tween.h"

World::World(uint64_t seed) {
    Clock::Begin();
    Random::Game().Seed(seed);
    Random::Looks().Seed(seed + 1);
    Sound::Reset();
}

World::~World() {
    scene.Close();
    Tweens::EndAll();
}

// The order of a frame, which the whole game relies on.
void World::Frame(float seconds) {
    Clock::BeginFrame(seconds);
    while (Clock::PhysicsStepIsDue()) StepPhysics();
    scene.Run(Pass::Frame);
    Routines::ResumeInFrame();
    Tweens::Advance(TweenUpdate::Frame);
    Animators::Advance();
    scene.Run(Pass::AfterFrame);
    Tweens::Advance(TweenUpdate::AfterFrame);
    Cameras::Advance();
    Routines::ResumeAtEndOfFrame();
    scene.DestroyDoomed();
    Sound::Advance(seconds);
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
