#pragma once
#include <functional>
#include <string>

class Object;

/// A kind of object: its name, and how one is built. It comes switched off, so that it can still be filled in.
struct Prefab {
    std::string name;
    std::function<Object&()> Build;
};
