#pragma once
#include <memory>

#include "engine/app/Picture.h"
#include "engine/app/Playthrough.h"
#include "engine/app/Window.h"
#include "engine/sound/SoundDevice.h"

/// The game in its window, one frame at a time: the platform says when the next one comes.
class App {
public:
    /// Runs a world for people: in a window until they leave, or into a picture. `fill` puts into the new world what
    /// the program is about. Returns the program's exit code: an error that was logged on the way makes it a failure.
    static int Run(const Options& options, Callback<void(World&)> fill);

    App(const Options& options, InputFile input, std::unique_ptr<Window> window, Callback<void(World&)>& fill);

    /// `seconds` after the last one.
    void Frame(float seconds);
    bool IsOver() const;
    /// Nothing moves while the player is busy elsewhere.
    bool IsResting() const { return isResting; }
    /// The program's exit code.
    int End();

private:
    const float length;    // in seconds; 0: until the player leaves
    const bool isWritten;  // the run goes the same way each time, however slow the machine
    Playthrough playthrough;
    std::unique_ptr<Window> window;
    Picture picture;
    SoundDevice speakers;
    bool isResting = false;

    void SetResting(bool rests);
};
