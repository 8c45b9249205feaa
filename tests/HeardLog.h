#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

/// Hears what the log says while it lives.
class HeardLog {
public:
    std::vector<std::string> lines;

    HeardLog() {
        old = Log::SetListener([this](Log::Level, std::string_view line) { lines.emplace_back(line); });
    }
    ~HeardLog() { Log::SetListener(std::move(old)); }
    HeardLog(const HeardLog&) = delete;

    bool Contains(std::string_view text) const {
        for (const std::string& line : lines) {
            if (line.find(text) != std::string::npos) return true;
        }
        return false;
    }

private:
    Log::Listener old;
};
