#include "game/devtools/Workshop.h"

#include "engine/files/Files.h"
#include "game/save/SaveAndLoad.h"

namespace {
bool isOpen = false;

void CopyOnce(const std::string& from, const std::string& to) {
    if (Files::Exists(to) || !Files::Exists(from)) return;
    if (const auto text = Files::Read(from)) Files::Write(to, *text);
}

std::string Preferences() {
    return Files::SaveFolder() + "/preferences.json";
}
}  // namespace

void Workshop::Open() {
    isOpen = true;
}

bool Workshop::IsOpen() {
    return isOpen;
}

std::string Workshop::OwnSaves(const std::string& folder) {
    if (!folder.empty()) Files::SetSaveFolder(folder);
    const std::string save = SaveAndLoad::FilePath(), preferences = Preferences();
    Files::SetSaveFolder(Files::SaveFolder() + "-tools");
    CopyOnce(save, SaveAndLoad::FilePath());
    CopyOnce(preferences, Preferences());
    return Files::SaveFolder();
}
