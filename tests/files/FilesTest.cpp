#include "engine/files/Files.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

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

TEST(Files, AFullDiskKeepsTheOldFileAndIsToldOnce) {
    TestFolder folder;
    const std::string path = folder / "notes.txt";
    Files::Write(path, "old");
    LogWatch log;
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit full{1000, before.rlim_max};
    const auto oldHandler = std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &full);
    const bool isWritten = Files::Write(path, std::string(100'000, 'x'));
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, oldHandler);
    EXPECT_FALSE(isWritten);
    EXPECT_EQ(Files::Read(path), "old");
    EXPECT_EQ(Files::List(folder.path), std::vector<std::string>{"notes.txt"});
    EXPECT_EQ(log.errors.size(), 1u);
}

TEST(Files, WhatCantBeReadOrWrittenIsTold) {
    TestFolder folder;
    LogWatch log;
    EXPECT_FALSE(Files::Write("/dev/null/notes.txt", "new"));
    EXPECT_FALSE(Files::Read(folder / "missing.txt"));
    EXPECT_FALSE(Files::Read(folder.path));
    EXPECT_EQ(log.errors.size(), 3u);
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
