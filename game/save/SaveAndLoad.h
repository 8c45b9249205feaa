#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/save/SaveGameClass.h"

/// Holds the one save record, and reads and writes its file.
class SaveAndLoad : public Singleton<SaveAndLoad> {
public:
    static inline bool IsApkTest = false;  // a full purse, and all is unlocked: only in developer builds
    SaveGameClass gunSaveClass;

    void OnCreate() override;
    void OnApplicationQuit() override;

    /// Reads the file, completes and repairs what it held, and writes it back.
    void Load();
    /// Writes the whole record; the one of the last time stays beside it, or in its place when writing fails. What
    /// somebody else wrote there, or what wasn't read whole, is kept too. The player is told if it fails.
    void Save();
    void ApplyApkTestOverrides();

    static std::string FilePath();

private:
    std::string file;   // that this session writes; none until everything is read
    std::string known;  // the stamp of what lies there, if it may be replaced
    std::string kept;   // the stamp of what lies there, if there is a copy of it

    /// Takes the best there is, and returns the file to go on with.
    std::string ReadFiles();
    bool Write();
    bool KeepUnknown();
};
