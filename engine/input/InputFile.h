#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input/Input.h"

/// Written or recorded input, one event a line: "0.5 down 0 0.25 0.1", "1 move 0 0.3 0.2", "2 up 0 0.3 0.2", "3 key W
/// 1". Each begins with its second; a line that begins with "#" is a comment.
class InputFile {
public:
    /// Nothing if it can't be read; the log then names file and line.
    static std::optional<InputFile> Load(const std::string& path);
    static std::optional<InputFile> Parse(std::string_view text, std::string_view name);

    /// Posts what happens up to this second of the run and wasn't posted before.
    void PostUntil(double seconds);

    /// What the current frame brought, as lines of such a file.
    static std::string Record(double seconds);

private:
    struct Entry {
        float seconds;
        InputEvent event;
    };
    std::vector<Entry> entries;
    size_t next = 0;

    static std::optional<Entry> ParseLine(std::string_view line);
};
