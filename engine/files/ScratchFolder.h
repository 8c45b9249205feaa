#pragma once
#include <filesystem>
#include <string>

/// A new folder for a test, a stage or a measurement, where its saves go instead of among a player's. It is gone with
/// everything in it at the end.
class ScratchFolder {
public:
    const std::string path;

    explicit ScratchFolder(const std::filesystem::path& parent = InMemory());
    ~ScratchFolder();
    ScratchFolder(const ScratchFolder&) = delete;

    std::string operator/(const std::string& name) const { return path + "/" + name; }

private:
    std::string savesBefore;

    /// Spares the disk thousands of writes.
    static std::filesystem::path InMemory();
};
