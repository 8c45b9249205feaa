#pragma once
#include <string>

#include "engine/World.h"
#include "engine/app/Options.h"
#include "engine/input/InputFile.h"

/// A world with the input and the record that the options ask for.
class Playthrough {
public:
    World world;

    Playthrough(const Options& options, InputFile input);

    void Step(float seconds);
    /// The game hears that it is over, and saves.
    void End();

private:
    const std::string record;
    InputFile input;
    std::string recorded;
};
