#pragma once
#include <unistd.h>

#include <filesystem>
#include <string>

#include "engine/files/Files.h"

/// A folder of a test's own, where its saves go; gone with everything in it when the test ends.
class TestFolder {
public:
    const std::string path;

    explicit TestFolder(const std::filesystem::path& parent = InMemory()) : path(MakeFolder(parent)) {
        Files::SetSaveFolder(path + "/data");
    }
    ~TestFolder() {
        Files::SetSaveFolder("");
        std::error_code error;
        std::filesystem::remove_all(path, error);
    }
    TestFolder(const TestFolder&) = delete;

    std::string operator/(const std::string& name) const { return path + "/" + name; }

private:
    /// Spares the disk thousands of writes.
    static std::filesystem::path InMemory() {
        return std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path();
    }
    static std::string MakeFolder(const std::filesystem::path& parent) {
        std::string name = parent / "shamblestorm-XXXXXX";
        return mkdtemp(name.data()) ? name : "";
    }
};
