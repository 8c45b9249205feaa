#include "engine/World.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/core/Random.h"
#include "engine/files/Http.h"
#include "engine/input/Input.h"
#include "engine/interface/Interface.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sound.h"
#include "engine/time/Routine.h"
#include "engine/tween/Tween.h"

World::World(uint64_t seed) {
    Clock::Begin();
    Input::Begin();
    Interface::Reset();
    Random::Game().Seed(seed);
    Random::Looks().Seed(seed + 1);
    Sound::Reset();
}

World::~World() {
    scene.Close();
    Tweens::EndAll();
    Physics::End();
}

// The order of a frame, which the whole game relies on.
void World::Frame(float seconds) {
    Clock::BeginFrame(seconds);
    Http::Deliver();
    Input::Deliver();
    Interface::TakeInput();
    while (Clock::PhysicsStepIsDue()) StepPhysics();
    Physics::ShowBodies(Clock::ShareOfNextStep());
    scene.Run(Pass::Frame);
    Routines::ResumeInFrame();
    Tweens::Advance(TweenUpdate::Frame);
    Animators::Advance();
    scene.Run(Pass::AfterFrame);
    Tweens::Advance(TweenUpdate::AfterFrame);
    Interface::Arrange();
    Cameras::Advance();
    Routines::ResumeAtEndOfFrame();
    scene.DestroyDoomed();
    Sound::Advance(seconds);
}

void World::StepPhysics() {
    Clock::BeginPhysicsStep();
    Physics::BeginStep();
    scene.Run(Pass::Physics);
    Tweens::Advance(TweenUpdate::Physics);
    Physics::Step();
    Routines::ResumeAfterPhysics();
    Clock::EndPhysicsStep();
}

void World::Simulate(float seconds) {
    const int frames = int(std::lround(seconds / FrameLength));
    for (int i = 0; i < frames; i++) Frame();
}
