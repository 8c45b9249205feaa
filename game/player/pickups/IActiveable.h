#pragma once

/// What lies in the arena until the hero comes near.
class IActiveable {
public:
    virtual ~IActiveable() = default;
    /// He has come near. Asked more than once, it happens once.
    virtual void Active() = 0;
};
