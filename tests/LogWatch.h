#pragma once
#include <string>
#include <vector>

#include "engine/core/Log.h"

/// Keeps what is logged while it lives, so that a story can ask what was said.
class LogWatch {
public:
    std::vector<std::string> warnings, errors;

    LogWatch() {
        before = Log::SetListener([this](Log::Level level, std::string_view line) {
            if (level == Log::Level::Warning) warnings.emplace_back(line);
            if (level == Log::Level::Error) errors.emplace_back(line);
        });
    }
    ~LogWatch() { Log::SetListener(std::move(before)); }

private:
    Log::Listener before;
};
