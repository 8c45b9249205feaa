#include "engine/input/InputFile.h"

#include <SDL_keyboard.h>

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
using Kind = InputEvent::Kind;

std::vector<std::string_view> Words(std::string_view line) {
    std::vector<std::string_view> words;
    while (!(line = Trimmed(line)).empty()) {
        const size_t length = std::min(line.find_first_of(" \t"), line.size());
        words.push_back(line.substr(0, length));
        line.remove_prefix(length);
    }
    return words;
}

constexpr const char* KindWords[] = {"down", "move", "up", "key", "stick", "wheel"};

bool HasPointer(Kind kind) {
    return kind <= Kind::Up;
}

// Some keys have names of two words, "Left Shift": all between "key" and the last word.
std::optional<InputEvent> ParseKey(const std::vector<std::string_view>& words) {
    const std::string_view state = words.back();
    const std::string name(words[2].data(), words[words.size() - 2].end());
    const SDL_Scancode code = SDL_GetScancodeFromName(name.c_str());
    if (code == SDL_SCANCODE_UNKNOWN || (state != "0" && state != "1")) return {};
    return InputEvent{.kind = Kind::Key, .name = SDL_GetScancodeName(code), .isDown = state == "1"};
}

std::optional<InputEvent> ParseMove(Kind kind, const std::vector<std::string_view>& words) {
    if (words.size() != (HasPointer(kind) ? 5 : 4)) return {};
    const auto pointer = HasPointer(kind) ? ParseWhole(words[2]) : 0;
    const auto x = ParseReal(words[words.size() - 2]), y = ParseReal(words.back());
    if (!pointer || *pointer < 0 || !x || !y) return {};
    return InputEvent{.kind = kind, .pointer = *pointer, .position = {*x, *y}};
}

std::optional<InputEvent> ParseEvent(const std::vector<std::string_view>& words) {
    const auto word = std::find(std::begin(KindWords), std::end(KindWords), words[1]);
    if (word == std::end(KindWords)) return {};
    const Kind kind = Kind(word - KindWords);
    return kind == Kind::Key ? ParseKey(words) : ParseMove(kind, words);
}
}  // namespace

std::optional<InputFile> InputFile::Load(const std::string& path) {
    const auto text = Files::Read(path);
    return text ? Parse(*text, path) : std::nullopt;
}

std::optional<InputFile> InputFile::Parse(std::string_view text, std::string_view name) {
    InputFile file;
    for (int number = 1; !text.empty(); number++) {
        const size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        line = Trimmed(line);
        if (line.empty() || line[0] == '#') continue;
        const auto entry = ParseLine(line);
        if (!entry) {
            Log::Error(name, ":", number, ": \"", line, "\" is no event: want SECONDS down|move|up POINTER X Y, or ",
                       "SECONDS key NAME 1|0");
            return {};
        }
        file.entries.push_back(*entry);
    }
    std::stable_sort(file.entries.begin(), file.entries.end(),
                     [](const Entry& a, const Entry& b) { return a.seconds < b.seconds; });
    return file;
}

std::optional<InputFile::Entry> InputFile::ParseLine(std::string_view line) {
    const auto words = Words(line);
    if (words.size() < 4) return {};
    const auto seconds = ParseReal(words[0]);
    const auto event = ParseEvent(words);
    if (!seconds || *seconds < 0 || !event) return {};
    return Entry{*seconds, *event};
}

void InputFile::PostUntil(double seconds) {
    while (next < entries.size() && entries[next].seconds <= seconds) Input::Post(entries[next++].event);
}

std::string InputFile::Record(double seconds) {
    std::string lines;
    for (const InputEvent& event : Input::Events()) {
        if (event.kind == Kind::Text) continue;
        lines += Text(Shortened(seconds, 3), " ", KindWords[int(event.kind)]);
        if (event.kind == Kind::Key) {
            lines += Text(" ", event.name, event.isDown ? " 1\n" : " 0\n");
            continue;
        }
        if (HasPointer(event.kind)) lines += Text(" ", event.pointer);
        lines += Text(" ", event.position.x, " ", event.position.y, "\n");
    }
    return lines;
}
