#include "benches/Measure.h"
#include "game/save/SaveDataValidator.h"
#include "game/save/SaveText.h"
#include "tests/TestFolder.h"
#include "tests/save/Launch.h"
#include "tests/save/RichSave.h"

MEASURE(save_write, "ms") {
    TestFolder folder(std::filesystem::temp_directory_path());
    Launch launch;
    launch.save = RichSave();
    return BestMilliseconds(50, [&] { launch.component.Save(); });
}

MEASURE(save_load, "ms") {
    TestFolder folder(std::filesystem::temp_directory_path());
    Files::Write(SaveAndLoad::FilePath(), WriteSave(RichSave()));
    return BestMilliseconds(50, [&] {
        SaveGameClass save = ReadSave(*Files::Read(SaveAndLoad::FilePath())).save;
        SaveDataValidator::Validate(save);
    });
}

MEASURE(save_text, "ms") {
    const SaveGameClass save = RichSave();
    return BestMilliseconds(200, [&] { WriteSave(save); });
}

MEASURE(save_size, "KB") {
    return double(WriteSave(RichSave()).size()) / 1024;
}
