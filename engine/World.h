#pragma once
#include "engine/scene/Scene.h"
#include "engine/time/Time.h"

/// A scene with its time and everything that moves in it. Step it and it lives; the machine's clock is never asked.
class World {
public:
    static constexpr float FrameLength = 1 / 60.0f;

    Scene scene;

    /// Same seed and same input, same run.
    explicit World(uint64_t seed = 1);
    ~World();

    void Frame(float seconds = FrameLength);
    /// Frames of 1/60 s until this much real time has passed.
    void Simulate(float seconds);

private:
    void StepPhysics();
};
