#pragma once
#include <string>

#include "game/build/ItemUnlockProgression.h"
#include "game/core/Singleton.h"
#include "game/save/SaveGameClass.h"

/// Holds the one save record, and reads and writes its file.
class SaveAndLoad : public Singleton<SaveAndLoad> {
public:
    bool IsApkTest = false;  // everything is free; only in developer builds
    SaveGameClass gunSaveClass;
    ItemUnlockProgression itemUnlockProgressionConfig;

    void OnCreate() override;
    void OnApplicationQuit() override;

    /// Reads the file, completes and repairs what it held, and writes it back.
    void Load();
    /// Writes the whole record. When that fails, the file of the last time stays.
    void Save();
    void CheckProgressAchievement() { gunSaveClass.CheckAllAchievements(); }
    void ApplyApkTestOverrides();

    static std::string FilePath();

private:
    bool isOldOneInTheWay = false;  // neither read nor kept yet

    void ReadFile();
};
