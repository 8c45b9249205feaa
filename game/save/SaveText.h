#pragma once
#include <string>
#include <string_view>

#include "game/save/SaveGameClass.h"

/// What could be read of a save file's text.
struct SaveReading {
    bool isSave = false;  // false if nothing could be read
    SaveGameClass save;   // fields that the text lacks have their first values
    std::string lost;     // names the fields of which something was unreadable
    std::string unknown;  // names that no field has: damaged ones, or those of a newer version

    /// Whether writing it back would keep all that the text told of a player.
    bool IsWhole() const { return isSave && lost.empty() && unknown.empty() && save.isInitialized; }
};

SaveReading ReadSave(std::string_view text);
/// The record as the text of its file: compact JSON, its fields in their order.
std::string WriteSave(const SaveGameClass& save);
