#include "engine/files/Files.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "tests/LogWatch.h"
#include "tests/TestFolder.h"

TEST(Files, AWrittenFileReadsBackAndItsFoldersAreMade) {
    TestFolder folder;
    const std::string path = folder / "deep/er/notes.txt";
    EXPECT_FALSE(Files::Exists(path));
    EXPECT_TRUE(Files::Write(path, "first"));
    EXPECT_TRUE(Files::Write(path, "second, \xC3\xA9"));
    EXPECT_EQ(Files::Read(path), "second, \xC3\xA9");
    EXPECT_EQ(Files::List(folder / "deep/er"), std::vector<std::string>{"notes.txt"});
}

TEST(Files, AFailedWriteKeepsTheOldFileAndSaysSoOnce) {
    TestFolder folder;
    const std::string path = folder / "notes.txt";
    Files::Write(path, "old");
    std::filesystem::create_directory(path + ".new");  // where the new text would be written first
    LogWatch log;
    EXPECT_FALSE(Files::Write(path, "new"));
    EXPECT_EQ(Files::Read(path), "old");
    EXPECT_EQ(log.errors.size(), 1u);

    EXPECT_FALSE(Files::Write("/dev/full/notes.txt", "new"));
    EXPECT_FALSE(Files::Read(folder / "missing.txt"));
    EXPECT_FALSE(Files::Read(folder.path));
    EXPECT_EQ(log.errors.size(), 4u);
}

TEST(Files, WhatIsMovedAsideNeverReplacesWhatWasThere) {
    TestFolder folder;
    const std::string path = folder / "save";
    for (const char* text : {"one", "two", "three"}) {
        Files::Write(path, text);
        EXPECT_NE(Files::MoveAside(path), "");
        EXPECT_FALSE(Files::Exists(path));
    }
    Files::Write(path, "four");
    EXPECT_EQ(Files::CopyAside(path), path + ".bad4");
    EXPECT_EQ(Files::Read(path), "four");
    EXPECT_EQ(Files::Read(path + ".bad"), "one");
    EXPECT_EQ(Files::Read(path + ".bad2"), "two");
    EXPECT_EQ(Files::Read(path + ".bad3"), "three");
}
