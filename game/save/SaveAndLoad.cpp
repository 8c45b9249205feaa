#include "game/save/SaveAndLoad.h"

#include "engine/core/Log.h"
#include "engine/files/Files.h"
#include "game/core/AppVersion.h"
#include "game/save/SaveDataValidator.h"
#include "game/save/SaveText.h"

namespace {
PerScene<bool> isCreated;
}

void SaveAndLoad::OnCreate() {
    if (isCreated) {
        object.Destroy();
        return;
    }
    isCreated = true;
    Singleton::OnCreate();
    Load();
}

void SaveAndLoad::OnApplicationQuit() {
    if (Instance() == this) Save();
}

// Beside the save folder, not in it: that is where the players' saves are.
std::string SaveAndLoad::FilePath() {
    return Files::SaveFolder() + "QVD003SaveAndLoad.Json";
}

void SaveAndLoad::Load() {
    ReadFile();
    if (!gunSaveClass.isInitialized) gunSaveClass.Initialize();
    SaveDataValidator::Validate(gunSaveClass);
    if (IsApkTest && IsDeveloperBuild) {
        ApplyApkTestOverrides();
    } else {
        gunSaveClass.startGameWith_DoubleWeapon = false;
    }
    Save();
}

void SaveAndLoad::ReadFile() {
    const std::string path = FilePath();
    if (!Files::Exists(path)) return;
    isOldOneInTheWay = true;  // until it is read or kept, whatever happens
    SaveReading reading = ReadSave(Files::Read(path).value_or(""));
    if (!reading.isSave) {
        const std::string kept = Files::MoveAside(path);
        isOldOneInTheWay = kept.empty();
        Log::Error(*this, "the save can't be read, a new one begins. The old one ",
                   kept.empty() ? "stays, and nothing is saved until it can be moved" : "is kept as " + kept);
        return;
    }
    gunSaveClass = std::move(reading.save);
    isOldOneInTheWay = !reading.lost.empty() || !gunSaveClass.isInitialized;
    if (!isOldOneInTheWay) return;
    // The file itself stays until the repaired save replaces it.
    const std::string kept = Files::CopyAside(path);
    isOldOneInTheWay = kept.empty();
    const std::string what = reading.lost.empty() ? "the whole save, which was never initialised," : reading.lost;
    Log::Error(*this, "what can't be read of ", what, " starts anew. The old save is kept as ", kept);
}

void SaveAndLoad::Save() {
    if (isOldOneInTheWay && Files::Exists(FilePath()) && Files::MoveAside(FilePath()).empty()) return;
    isOldOneInTheWay = false;
    Files::Write(FilePath(), WriteSave(gunSaveClass));
}

void SaveAndLoad::ApplyApkTestOverrides() {
    gunSaveClass.currentDiamond = 99999;
    gunSaveClass.currentGold = 999999;
    for (GunUserData& gun : gunSaveClass.guns) {
        gun.unlocked = true;
        gunSaveClass.availableGamePlayGuns[gun.weaponType] = true;
    }
    for (SkillData& skill : gunSaveClass.skillData) skill.unlocked = true;
}
