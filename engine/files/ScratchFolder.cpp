#include "engine/files/ScratchFolder.h"

#include <stdlib.h>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
std::string MakeFolder(const std::filesystem::path& parent) {
    std::string name = parent / "shamblestorm-XXXXXX";
    if (mkdtemp(name.data())) return name;
    Log::Error("Can't make a folder like ", name);
    return "";
}
}  // namespace

ScratchFolder::ScratchFolder(const std::filesystem::path& parent)
    : path(MakeFolder(parent)), savesBefore(Files::SaveFolder()) {
    Files::SetSaveFolder(path + "/data");
}

ScratchFolder::~ScratchFolder() {
    Files::SetSaveFolder(savesBefore);
    std::error_code error;
    if (!path.empty()) std::filesystem::remove_all(path, error);
}

std::filesystem::path ScratchFolder::InMemory() {
    return std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path();
}
