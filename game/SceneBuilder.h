#pragma once
#include <vector>

#include "engine/core/Callback.h"
#include "engine/scene/Object.h"

class PlayerController;

/// Builds the scene piece by piece, so that a loading screen can move meanwhile. What stands is switched off until all
/// of it is there: then whoever looks for another at his creation finds him.
class SceneBuilder {
public:
    /// With the player's progress and the endless town, or only what a fight needs.
    explicit SceneBuilder(bool isWholeGame);

    /// Builds one piece more; false once everything stands and is on.
    bool Step();

    Ref<PlayerController> hero;
    Ref<Object> town;

private:
    std::vector<Callback<void()>> pieces;
    size_t next = 0;
    Ref<Object> managers;
    std::vector<Ref<Object>> built;

    void SwitchOn();
};
