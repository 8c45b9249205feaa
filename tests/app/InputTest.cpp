#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/input/InputFile.h"
#include "tests/LogWatch.h"

TEST(Input, AQuickTapIsPressedAndReleasedInOneFrame) {
    World world;
    Input::Down(0, {0.25f, 0.5f});
    Input::Up(0, {0.3f, 0.5f});
    EXPECT_FALSE(Input::Primary().wasPressed);  // not before the next frame
    world.Frame();
    EXPECT_TRUE(Input::Primary().wasPressed && Input::Primary().wasReleased);
    EXPECT_FALSE(Input::Primary().isDown);
    EXPECT_EQ(Input::Primary().position, Vec2(0.3f, 0.5f));
    world.Frame();
    EXPECT_FALSE(Input::Primary().wasPressed || Input::Primary().wasReleased);
}

TEST(Input, WhatTheInterfaceTakesStaysTakenUntilItIsReleased) {
    World world;
    Input::Down(3, {0, 0});
    world.Frame();
    Input::Take(3);
    Input::Up(3, {0, 0});
    world.Frame();
    EXPECT_TRUE(Input::Pointers().front().isTaken);
    Input::Down(3, {0, 0});
    world.Frame();
    EXPECT_FALSE(Input::Pointers().front().isTaken);
}

TEST(Input, KeysAndStickFeedTheSameAxes) {
    World world;
    Input::Key("D", true);
    Input::Key("Up", true);
    world.Frame();
    EXPECT_LT(Length(Input::Axes() - Normalize(Vec2(1, 1))), 0.001f);
    Input::ReleaseAll();
    Input::Post({.kind = InputEvent::Kind::Stick, .position = {-0.5f, 0}});
    world.Frame();
    EXPECT_EQ(Input::Axes(), Vec2(-0.5f, 0));
}

TEST(InputFile, PlaysWhatIsWrittenAndWritesWhatWasPlayed) {
    constexpr const char* Written =
        "0 down 0 0.5 0.25\n"
        "0.1 move 0 0.75 0.25\n"
        "0.1 key Left Shift 1\n"
        "0.2 up 0 0.75 0.25\n";
    World world;
    auto file = InputFile::Parse(Written, "walk.txt");
    ASSERT_TRUE(file);
    std::string recorded;
    for (int frame = 0; frame < 30; frame++) {
        const double now = Time::Real();
        file->PostUntil(now + World::FrameLength / 2);
        world.Frame();
        recorded += InputFile::Record(now);
    }
    EXPECT_EQ(recorded, Written);
    EXPECT_TRUE(Input::IsHeld("Left Shift"));
}

TEST(InputFile, NamesFileAndLineOfAMistake) {
    for (const char* line : {"down 0 0.5 0.5", "1 down 0 0.5", "1 down -1 0.5 0.5", "1 down 0 0.5 nan", "-1 key W 1",
                             "1 key Wx 1", "1 key W 2", "1 jump 0 0 0", "1", "1 key 1"}) {
        LogWatch log;
        EXPECT_FALSE(InputFile::Parse(Text("# a comment\n\n", line, "\n"), "walk.txt")) << line;
        ASSERT_EQ(log.errors.size(), 1u) << line;
        EXPECT_TRUE(log.errors[0].starts_with("walk.txt:3: ")) << log.errors[0];
    }
}
