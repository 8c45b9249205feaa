#pragma once
#include <unistd.h>

#include <filesystem>
#include <string>

#include "engine/files/Files.h"

/// A folder of a test's own, where its saves go; gone with everything in it when the test ends.
class TestFolder {
public:
    const std::string path;

    TestFolder() : path(MakeFolder()) { Files::SetSaveFolder(path + "/data"); }
    ~TestFolder() {
        Files::SetSaveFolder("");
        std::error_code error;
        std::filesystem::remove_all(path, error);
    }
    TestFolder(const TestFolder&) = delete;

    std::string operator/(const std::string& name) const { return path + "/" + name; }

private:
    static std::string MakeFolder() {
        std::string name = std::filesystem::temp_directory_path() / "shamblestorm-XXXXXX";
        return mkdtemp(name.data()) ? name : "";
    }
};
