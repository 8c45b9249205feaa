#pragma once
#include <memory>
#include <string>
#include "engine/files/Folders.h"

/// This machine's speakers. Plays what `Sound` was asked for on a thread of its own; without a device all is quiet.
class SoundDevice {
public:
    explicit SoundDevice(std::string bakedFolder = Folders::Baked());
    ~SoundDevice();

    /// Hands over the frame that `Sound::Advance` ended.
    void Update();
    /// Holds everything, and lets it go on where it was.
    void SetPaused(bool paused);

private:
    struct Worker;
    std::unique_ptr<Worker> worker;
};
