#include "game/core/Singleton.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "tests/LogWatch.h"

namespace {
struct Conductor : Singleton<Conductor> {
    int initialised = 0;

protected:
    void Init() override { initialised++; }
};

/// Has a creation step of its own, so that it is not known before somebody asks.
struct Drummer : Singleton<Drummer> {
    void OnCreate() override {}
};

struct Messenger : SGTMB<Messenger> {};

template <class T>
T& Place(bool active = true) {
    Object& object = Object::Create("someone");
    T& component = object.Add<T>();
    object.SetActive(active);
    return component;
}
}  // namespace

TEST(Singleton, IsFoundNeverMadeAndInitialisedOnce) {
    World world;
    EXPECT_EQ(Conductor::Instance(), nullptr);
    Conductor& first = Place<Conductor>(false);
    EXPECT_EQ(Conductor::Instance(), nullptr);  // switched off
    first.object.SetActive(true);
    Conductor& second = Place<Conductor>();
    EXPECT_EQ(Conductor::Instance(), &first);
    EXPECT_EQ(first.initialised, 1);

    first.object.Destroy();
    world.Frame();
    EXPECT_FALSE(Conductor::Exists());
    EXPECT_EQ(Conductor::Instance(), &second);
    EXPECT_EQ(second.initialised, 1);
}

TEST(Singleton, WithACreationStepOfItsOwnItIsKnownOnceAskedFor) {
    World world;
    Drummer& drummer = Place<Drummer>();
    EXPECT_FALSE(Drummer::Exists());
    EXPECT_EQ(Drummer::Instance(), &drummer);
    EXPECT_TRUE(Drummer::Exists());
}

TEST(Singleton, EachSceneHasItsOwn) {
    for (int scene = 0; scene < 2; scene++) {
        World world;
        EXPECT_EQ(Conductor::Instance(), nullptr);
        const Conductor& conductor = Place<Conductor>();
        EXPECT_EQ(Conductor::Instance(), &conductor);
    }
}

TEST(SelfMadeSingleton, IsMadeOnceWithAWarning) {
    World world;
    LogWatch log;
    Messenger* messenger = Messenger::Instance();
    ASSERT_TRUE(messenger);
    EXPECT_EQ(messenger, Messenger::Instance());
    EXPECT_EQ(messenger->object.name, "Messenger");
    ASSERT_EQ(log.warnings.size(), 1u);
    EXPECT_TRUE(log.warnings[0].ends_with("Create new instance of Messenger")) << log.warnings[0];
}

TEST(SelfMadeSingleton, FindsASleeperAndSendsTheSecondAway) {
    World world;
    Messenger& sleeper = Place<Messenger>(false);
    EXPECT_EQ(Messenger::Instance(), &sleeper);
    const Ref<Messenger> second = Place<Messenger>();
    world.Frame();
    EXPECT_FALSE(second);
    EXPECT_EQ(Messenger::Instance(), &sleeper);
}
