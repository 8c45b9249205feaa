#include <gtest/gtest.h>

#include "engine/World.h"
#include "tests/LogWatch.h"

namespace {
class Actor : public Component {};

Actor& NewActor() {
    Object& object = Object::Create("actor");
    Actor& actor = object.Add<Actor>();
    object.SetActive(true);
    return actor;
}

Routine Count(int& count, float pause) {
    while (true) {
        co_await Seconds(pause);
        count++;
    }
}

Routine Log3(std::string& log, Actor& actor, int& inner) {
    log += "a";
    co_await NextFrame();
    log += "b";
    co_await actor.StartRoutine(Count(inner, 0.1f));
    log += "c";
}
}  // namespace

TEST(Time, TheSmallestRequestHoldsAndLetsGoWithItsOwner) {
    World world;
    TimeRequest slow(0.5f);
    {
        TimeRequest slower(0.1f);
        EXPECT_EQ(Time::Scale(), 0.1f);
        slower.Set(0.7f);
        EXPECT_EQ(Time::Scale(), 0.5f);
    }
    Time::OpenPause("shop");
    slow.Release();
    EXPECT_EQ(Time::Scale(), 0);
    world.Simulate(1);
    EXPECT_EQ(Time::Now(), 0);
    EXPECT_NEAR(Time::Real(), 1, 0.001);
    Time::ClosePause("shop");
    EXPECT_EQ(Time::Scale(), 1);
    world.Frame(5);
    EXPECT_NEAR(Time::Now(), 0.1, 0.001);
}

TEST(Time, PhysicsStepsKeepTheirOwnPace) {
    World world;
    struct Counter : Component {
        int steps = 0;
        void OnPhysicsStep() override {
            steps++;
            EXPECT_EQ(Time::Delta(), Time::StepLength);
        }
    };
    Object& object = Object::Create("counter");
    Counter& counter = object.Add<Counter>();
    object.SetActive(true);
    world.Simulate(10);
    EXPECT_NEAR(counter.steps, 500, 1);
}

TEST(Routine, RunsAtOnceToItsFirstWaitAndOnInLaterFrames) {
    World world;
    Actor& actor = NewActor();
    std::string log;
    int inner = 0;
    const RoutineHandle routine = actor.StartRoutine(Log3(log, actor, inner));
    EXPECT_EQ(log, "a");
    world.Simulate(1);
    EXPECT_EQ(log, "ab");
    EXPECT_NEAR(inner, 9, 1);
    EXPECT_TRUE(routine.IsRunning());
    actor.object.SetActive(false);
    EXPECT_FALSE(routine.IsRunning());
}

TEST(Routine, WhoWaitsForAnotherGoesOnInTheFrameInWhichThatOneEnds) {
    World world;
    Actor& actor = NewActor();
    int ended = 0;
    const std::function<Routine(int)> nest = [&](int depth) -> Routine {
        if (depth == 0) co_await Seconds(0.5f);
        if (depth > 0) co_await actor.StartRoutine(nest(depth - 1));
        ended++;
    };
    actor.StartRoutine(nest(3));
    world.Simulate(0.5f - World::FrameLength);
    EXPECT_EQ(ended, 0);
    world.Frame();
    EXPECT_EQ(ended, 4);
}

TEST(Routine, CanStopItselfAndCleansUpItsLocals) {
    World world;
    Actor& actor = NewActor();
    auto witness = std::make_shared<int>(0);
    auto suicide = [](Actor& self, std::shared_ptr<int> held) -> Routine {
        co_await NextFrame();
        self.StopAllRoutines();
        ++*held;
        co_await NextFrame();
        ++*held;
    };
    actor.StartRoutine(suicide(actor, witness));
    EXPECT_EQ(witness.use_count(), 2);
    world.Simulate(0.2f);
    EXPECT_EQ(*witness, 1);
    EXPECT_EQ(witness.use_count(), 1);
}

TEST(Routine, ADelayedCallEndsWithItsObjectAFreeOneGoesOn) {
    World world;
    Actor& actor = NewActor();
    int owned = 0, free = 0;
    actor.After(0.5f, [&] { owned++; });
    Routines::After(0.5f, [&] { free++; });
    actor.object.SetActive(false);
    EXPECT_FALSE(actor.After(0.1f, [&] { owned++; }).IsRunning());
    world.Simulate(1);
    EXPECT_EQ(owned, 0);
    EXPECT_EQ(free, 1);
}

TEST(Routine, WaitsAsManyFramesAsItsSecondsHold) {
    World world;
    Actor& actor = NewActor();
    for (int frames = 1; frames <= 300; frames++) {
        actor.After(float(frames) / 60, [frames] { EXPECT_EQ(Time::Frame(), frames); });
    }
    world.Simulate(6);
}

TEST(Routine, AConditionMayThrowOrStopItsOwnRoutine) {
    World world;
    LogWatch log;
    Actor& actor = NewActor();
    bool wentOn = false;
    const auto wait = [&wentOn](Callback<bool()> condition) -> Routine {
        co_await Until(std::move(condition));
        wentOn = true;
    };
    const RoutineHandle throwing = actor.StartRoutine(wait([]() -> bool { throw std::runtime_error("ouch"); }));
    const RoutineHandle stopping = actor.StartRoutine(wait([&actor] {
        actor.object.SetActive(false);
        return true;
    }));
    world.Simulate(0.1f);
    EXPECT_FALSE(throwing.IsRunning() || stopping.IsRunning() || wentOn);
    EXPECT_EQ(log.errors, std::vector<std::string>{"actor/Actor: threw an exception: ouch"});
}
