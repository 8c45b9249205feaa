#pragma once
#include <vector>

#include "engine/scene/Object.h"

class PlayerController;

/// Nobody leaves the world: whoever is below the ground, beyond a boss's border or in a wall for seconds, and a hero
/// whom nobody can lead, are errors in the log. It only looks, so every run goes as it would without it.
class Lookout : public Component {
public:
    void OnStart() override;

private:
    struct Trouble {
        const Component* who;
        const char* what;
        int looks;  // so many in a row have seen it
    };

    std::vector<Trouble> troubles, before;  // of this look, and of the last one
    Vec3 lastWay{0};                        // where the hero was when he last got on

    Routine Watch();
    void LookAround();
    void LookAtHero(const PlayerController& hero);
    void LookAt(const Component& who, bool isOnAWall = false);
    void Note(const Component& who, const char* what, float seconds);
};
