#include "engine/files/ScratchFolder.h"

#include <stdlib.h>

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
std::string MakeFolder() {
    std::string name = std::filesystem::temp_directory_path() / "shamblestorm-XXXXXX";
    if (mkdtemp(name.data())) return name;
    Log::Error("Can't make a folder like ", name);
    return "";
}
}  // namespace

ScratchFolder::ScratchFolder() : path(MakeFolder()), savesBefore(Files::SaveFolder()) {
    Files::SetSaveFolder(path + "/data");
}

ScratchFolder::~ScratchFolder() {
    Files::SetSaveFolder(savesBefore);
    std::error_code error;
    if (!path.empty()) std::filesystem::remove_all(path, error);
}
