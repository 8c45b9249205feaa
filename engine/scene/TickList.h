#pragma once
#include <vector>

#include "engine/scene/Component.h"

/// All live components of one kind that want one of the scene's calls. What sleeps isn't here, and costs nothing.
class TickList {
public:
    explicit TickList(Pass pass) : pass(int(pass)) {}

    void Join(Component& component);
    void Leave(Component& component);

    /// Whoever joins after this waits for the next pass.
    void BeginPass() { invited = members.size(); }
    void Run(void (Component::*call)());

private:
    int pass;
    std::vector<Component*> members;  // missing where one has left since the last pass
    size_t invited = 0;
    bool hasGaps = false;

    void CloseGaps();
};
