#pragma once
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/core/Text.h"

/// The way to a phone's own code that draws adverts over the game: a name and its arguments, as the phone takes them.
/// Nobody listens yet but tests.
class NativePlugin {
public:
    Callback<void(const std::string& call)> hear;

    template <class... Arguments>
    void Call(std::string_view method, const Arguments&... arguments) {
        if (!hear) return;
        std::string call(method);
        ((call += Text("|", arguments)), ...);
        hear(call);
    }
};
