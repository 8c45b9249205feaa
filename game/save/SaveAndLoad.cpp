#include "game/save/SaveAndLoad.h"

#include "engine/core/Log.h"
#include "engine/files/Files.h"
#include "game/core/AppVersion.h"
#include "game/core/EventManager.h"
#include "game/core/Toast.h"
#include "game/save/SaveDataValidator.h"
#include "game/save/SaveText.h"

namespace {
PerScene<bool> isCreated;

constexpr const char* Before = ".good";          // the save before the last one, or the last that was read well
constexpr const char* Meanwhile = ".meanwhile";  // what is played while the save itself is out of reach

PerScene<SaveGameClass> nobodys;

/// What lies in one of the files, as far as it can be read.
struct Found {
    std::string stamp;  // none if there is nothing
    bool isInReach = true;
    SaveReading reading;

    explicit Found(const std::string& path) : stamp(Files::Stamp(path)) {
        if (stamp.empty()) return;
        const std::optional<std::string> text = Files::Read(path);
        isInReach = text.has_value();
        reading = ReadSave(text.value_or(""));
    }

    std::string WhatIsWrong() const {
        if (stamp.empty()) return "The save is gone";
        if (!isInReach) return "The save is out of reach";
        if (!reading.isSave) return "The save can't be read";
        if (!reading.lost.empty()) return Text("The save has something unreadable in ", reading.lost);
        if (!reading.unknown.empty()) return Text("The save has what this version doesn't know: ", reading.unknown);
        return "The save was never initialised";
    }
};

/// Goes on with the save before it, where that one tells more.
void Mend(Found& save) {
    const std::string path = SaveAndLoad::FilePath() + Before;
    Found before(path);
    if (before.reading.IsWhole() || (before.reading.isSave && !save.reading.isSave)) {
        Log::Error(save.WhatIsWrong(), ". The one before it goes on");
        if (!before.reading.IsWhole()) Files::CopyAside(path);
        save.reading = std::move(before.reading);
    } else if (!save.stamp.empty()) {
        Log::Error(save.WhatIsWrong(), save.reading.isSave ? ". The rest of it goes on" : ". A new one begins");
    }
}

/// Whether its player has come further; experience is only ever gained.
bool IsFurther(const SaveReading& one, const SaveReading& other) {
    return one.IsWhole() && (!other.isSave || one.save.currentPlayerEXP > other.save.currentPlayerEXP);
}
}  // namespace

SaveGameClass& Saved() {
    auto* save = SaveAndLoad::Instance();
    return save ? save->gunSaveClass : nobodys.Get();
}

void KeepSaved() {
    if (auto* save = SaveAndLoad::Instance()) save->Save();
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

// Players have theirs beside their folder, not in it, and must find it again.
std::string SaveAndLoad::FilePath() {
    return Text(Files::SaveFolder(), Files::IsPlayersFolder() ? "" : "/", "QVD003SaveAndLoad.Json");
}

void SaveAndLoad::Load() {
    const std::string chosen = ReadFiles();
    if (!gunSaveClass.isInitialized) gunSaveClass.Initialize();
    SaveDataValidator::Validate(gunSaveClass);
    if (IsApkTest && IsDeveloperBuild) {
        ApplyApkTestOverrides();
    } else {
        gunSaveClass.startGameWith_DoubleWeapon = false;
    }
    file = chosen;
    Save();
}

std::string SaveAndLoad::ReadFiles() {
    const std::string path = FilePath(), beside = path + Meanwhile;
    Found save(path), meanwhile(beside);
    const Found& replaced = save.isInReach ? save : meanwhile;
    if (replaced.reading.IsWhole()) known = replaced.stamp;
    if (!save.reading.IsWhole()) Mend(save);
    if (IsFurther(meanwhile.reading, save.reading)) {
        if (save.isInReach) known.clear();
        save.reading = std::move(meanwhile.reading);
    }
    gunSaveClass = std::move(save.reading.save);
    if (save.isInReach) return path;
    Log::Info("What is played meanwhile is kept in ", beside);
    return beside;
}

void SaveAndLoad::Save() {
    if (file.empty()) return;
    EventManager::TriggerEvent(EventName::onSaving);
    if (!Write()) Toast::Say("Can't save! No room left?");
}

bool SaveAndLoad::Write() {
    const std::string stamp = Files::Stamp(file);
    const bool isKnown = !stamp.empty() && stamp == known;
    if (!stamp.empty() && !isKnown && stamp != kept && !KeepUnknown()) return false;
    kept = stamp;
    if (!Files::Write(file, WriteSave(gunSaveClass), isKnown ? file + Before : "")) return false;
    known = Files::Stamp(file);
    return true;
}

bool SaveAndLoad::KeepUnknown() {
    std::string copy = Files::CopyAside(file);
    if (copy.empty()) copy = Files::MoveAside(file);
    if (!copy.empty()) Log::Info("The save that was there before is kept as ", copy);
    return !copy.empty();
}

void SaveAndLoad::ApplyApkTestOverrides() {
    gunSaveClass.currentDiamond = 99999;
    gunSaveClass.currentGold = 999999;
    for (GunUserData& gun : gunSaveClass.guns) gun.unlocked = true;
    for (auto& [weapon, isAvailable] : gunSaveClass.availableGamePlayGuns) isAvailable = true;
    for (SkillData& skill : gunSaveClass.skillData) skill.unlocked = true;
}
