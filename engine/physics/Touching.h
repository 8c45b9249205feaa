#pragma once
#include <vector>

#include "engine/physics/ColliderGrid.h"

/// Remembers what lies inside which trigger, and tells both sides of enter, stay and exit.
class Touching {
public:
    /// Once a physics step, after everything has moved.
    void Step(ColliderGrid& grid);
    /// A collider that is switched off leaves at once.
    void Leave(const Collider& collider);

private:
    struct Pair {
        uint64_t key;
        Collider* one;
        Collider* other;
        bool touches = true;   // as of the last step
        bool entered = false;  // and both were told
    };
    std::vector<Pair> pairs, found, left;

    static bool IsBefore(const Pair& a, const Pair& b) { return a.key < b.key; }
    void Find(ColliderGrid& grid);
    void CompareWithBefore();
    static void Tell(void (Component::*call)(Collider&), const Pair& pair);
};
