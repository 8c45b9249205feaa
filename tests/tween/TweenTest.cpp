#include "engine/tween/Tween.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "tests/LogWatch.h"

namespace {
class Lamp : public Component {
public:
    float glow = 0;
    int coins = 0;
};

Lamp& NewLamp() {
    Object& object = Object::Create("lamp");
    Lamp& lamp = object.Add<Lamp>();
    object.SetActive(true);
    return lamp;
}

void ExpectNear(const Vec3& a, const Vec3& b, float distance = 0.001f) {
    EXPECT_LE(Distance(a, b), distance) << a.x << " " << a.y << " " << a.z;
}
}  // namespace

TEST(Tween, MovesFromWhereverItsTargetIsWhenItBegins) {
    World world;
    Transform& lamp = NewLamp().transform;
    bool arrived = false;
    Tween::Move(lamp, {4, 0, 0}, 1).SetEase(Ease::Linear).SetDelay(0.5f).OnComplete([&] { arrived = true; });
    lamp.SetPosition({2, 0, 0});
    world.Simulate(0.5f);
    ExpectNear(lamp.Position(), {2, 0, 0});
    world.Simulate(0.5f);
    ExpectNear(lamp.Position(), {3, 0, 0});
    EXPECT_FALSE(arrived);
    EXPECT_TRUE(Tween::IsAnimating(lamp.object));
    world.Simulate(0.5f);
    EXPECT_EQ(lamp.Position(), Vec3(4, 0, 0));
    EXPECT_TRUE(arrived);
    EXPECT_FALSE(Tween::IsAnimating(lamp.object));
}

TEST(Tween, AnimatesEveryKindOfValue) {
    World world;
    Lamp& lamp = NewLamp();
    lamp.coins = 20'000'001;
    float heard = 0;
    Tween::To(lamp, lamp.glow, 2, 0.5f);
    Tween::To(lamp, lamp.coins, 20'000'003, 0.5f);
    Tween::Count(lamp, 0.0f, 3, 0.5f, [&](float value) { heard = value; });
    Tween::Turn(lamp.transform, Vec3(0, 350, 0), 0.5f).SetEase(Ease::Linear);
    Tween::MoveY(lamp.transform, 5, 0.5f);
    Tween::MoveLocalX(lamp.transform, 1, 0.5f);
    Tween::Scale(lamp.transform, 3, 0.5f);
    world.Simulate(0.25f);
    EXPECT_NEAR(lamp.transform.Angles().y, 355, 0.5f) << "the short way round";
    world.Simulate(0.25f);
    EXPECT_EQ(lamp.glow, 2);
    EXPECT_EQ(lamp.coins, 20'000'003);
    EXPECT_EQ(heard, 3);
    ExpectNear(lamp.transform.Position(), {1, 5, 0});
    ExpectNear(lamp.transform.Scale(), Vec3(3));
}

TEST(Tween, RelativeMovesAndTurnsAddUp) {
    World world;
    Transform& lamp = NewLamp().transform;
    Tween::MoveBy(lamp, {1, 0, 0}, 0.5f);
    Tween::MoveBy(lamp, {1, 2, 0}, 1);
    Tween::TurnBy(lamp, {0, 450, 0}, 1);
    Tween::TurnBy(lamp, {0, -30, 0}, 0.5f);
    world.Simulate(1);
    ExpectNear(lamp.Position(), {2, 2, 0});
    EXPECT_NEAR(lamp.Angles().y, 60, 0.01f);
}

TEST(Tween, PunchShakeAndJumpEndWhereTheyShould) {
    World world;
    Transform& lamp = NewLamp().transform;
    Tween::PunchScale(lamp, Vec3(0.5f), 0.2f, {.vibrato = 1});
    Tween::Jump(lamp, {4, 0, 0}, 2, 2, 0.8f);
    Transform& shaken = NewLamp().transform;
    Tween::ShakePosition(shaken, {1, 1, 0}, 0.8f);
    float largest = 0, highest = 0, farthest = 0;
    for (int i = 0; i < 48; i++) {
        world.Frame();
        largest = std::max(largest, lamp.Scale().x);
        highest = std::max(highest, lamp.Position().y);
        farthest = std::max(farthest, Length(shaken.Position()));
    }
    EXPECT_NEAR(largest, 1.5f, 0.02f);
    EXPECT_NEAR(highest, 2, 0.02f);
    EXPECT_GT(farthest, 0.3f);
    ExpectNear(lamp.Scale(), One);
    ExpectNear(lamp.Position(), {4, 0, 0});
    ExpectNear(shaken.Position(), Zero);
}

TEST(Tween, ManyPunchesLeaveNothingBehind) {
    World world;
    Transform& lamp = NewLamp().transform;
    for (int i = 0; i < 40; i++) {
        Tween::PunchScale(lamp, Vec3(0.5f), 0.3f);
        world.Simulate(0.05f);
    }
    world.Simulate(0.5f);
    ExpectNear(lamp.Scale(), One);
}

TEST(Tween, LoopsStartAgainGoBackOrGoOn) {
    struct Case {
        TweenLoop loop;
        float afterOneAndAHalf, atTheEnd;
    };
    for (const Case& c :
         {Case{TweenLoop::Restart, 0.5f, 1}, Case{TweenLoop::BackAndForth, 0.5f, 0}, Case{TweenLoop::GoOn, 1.5f, 2}}) {
        World world;
        Lamp& lamp = NewLamp();
        Tween::To(lamp, lamp.glow, 1, 1).SetEase(Ease::Linear).SetLoops(2, c.loop);
        // The same, told as a sequence.
        Tween::Sequence()
            .Append(Tween::MoveX(lamp.transform, 0.5f, 0.5f).SetEase(Ease::Linear))
            .Append(Tween::MoveX(lamp.transform, 1, 0.5f).SetEase(Ease::Linear))
            .SetLoops(2, c.loop);
        world.Simulate(1.5f);
        EXPECT_NEAR(lamp.glow, c.afterOneAndAHalf, 0.001f);
        EXPECT_NEAR(lamp.transform.Position().x, c.afterOneAndAHalf, 0.001f);
        world.Simulate(0.5f);
        EXPECT_NEAR(lamp.glow, c.atTheEnd, 0.001f);
        EXPECT_NEAR(lamp.transform.Position().x, c.atTheEnd, 0.001f);
        EXPECT_FALSE(Tween::IsAnimating(lamp.object));
    }
}

TEST(Tween, ASequencePlaysItsPartsInTime) {
    World world;
    Lamp& lamp = NewLamp();
    std::string story;
    Tween::Sequence()
        .Append(Tween::MoveX(lamp.transform, 1, 0.2f).OnComplete([&] { story += "a"; }))
        .Join(Tween::To(lamp, lamp.glow, 1, 0.1f).OnComplete([&] { story += "b"; }))
        .Wait(0.2f)
        .Call([&] { story += "c"; })
        .Append(Tween::MoveX(lamp.transform, 0, 0.1f))
        .Insert(0.3f, Tween::To(lamp, lamp.glow, 0, 0).OnComplete([&] { story += "d"; }))
        .SetLoops(2)
        .OnComplete([&] { story += "!"; })
        .OnEnd([&] { story += "."; });
    world.Simulate(0.35f);
    EXPECT_EQ(story, "bad");
    world.Simulate(0.15f);
    EXPECT_EQ(story, "badc");
    world.Simulate(0.5f);
    EXPECT_EQ(story, "badcbadc!.");
}

TEST(Tween, KillStopsWhereItIsAndCompleteJumpsToTheEnd) {
    World world;
    Lamp& lamp = NewLamp();
    std::string story;
    const auto start = [&](const char* completed, const char* ended) {
        return Tween::MoveX(lamp.transform, 1, 1)
            .OnComplete([&story, completed] { story += completed; })
            .OnEnd([&story, ended] { story += ended; });
    };
    Tween first = start("a", "b");
    world.Simulate(0.5f);
    first.Kill();
    const float stopped = lamp.transform.Position().x;
    EXPECT_GT(stopped, 0.5f);
    EXPECT_LT(stopped, 1);
    EXPECT_EQ(story, "b");

    first.Append(Tween::MoveX(lamp.transform, 5, 0));  // goes with what it was meant for
    world.Simulate(0.1f);
    EXPECT_EQ(lamp.transform.Position().x, stopped);

    Tween::Sequence().Append(start("c", "d")).Append(Tween::MoveX(lamp.transform, 7, 1));
    Tween::CompleteAll(lamp.object);
    EXPECT_EQ(story, "bcd");
    EXPECT_EQ(lamp.transform.Position().x, 7);

    Tween endless = Tween::To(lamp, lamp.glow, 1, 1).SetLoops(Tween::Endless);
    world.Simulate(10.5f);
    EXPECT_TRUE(endless.IsPlaying());
    endless.Complete();
    EXPECT_FALSE(endless.IsPlaying());
    EXPECT_EQ(lamp.glow, 1);
}

TEST(Tween, OneOfNoLengthEndsOnTheNextFrame) {
    World world;
    struct Starter : Component {
        int ended = 0;
        void OnStart() override {
            Tween::MoveX(transform, 1, 0).OnComplete([this] { ended = Time::Frame(); });
        }
    };
    Object& object = Object::Create("starter");
    Starter& starter = object.Add<Starter>();
    object.SetActive(true);
    world.Simulate(0.1f);
    EXPECT_EQ(starter.ended, 2);
}

TEST(Tween, KeepsToItsOwnClock) {
    World world;
    Lamp& lamp = NewLamp();
    Time::OpenPause("shop");
    Tween::To(lamp, lamp.glow, 1, 0.5f).SetUnscaled();
    Tween::MoveX(lamp.transform, 1, 0.5f);
    Tween::MoveY(lamp.transform, 1, 0.5f).SetUpdate(TweenUpdate::Physics);
    Tween::MoveZ(lamp.transform, 1, 0.5f).SetUpdate(TweenUpdate::AfterFrame);
    world.Simulate(0.5f);
    EXPECT_EQ(lamp.glow, 1);
    EXPECT_EQ(lamp.transform.Position(), Zero);
    Time::ClosePause("shop");
    world.Simulate(0.52f);
    ExpectNear(lamp.transform.Position(), One);
}

TEST(Tween, EndsSilentlyWithItsTarget) {
    World world;
    LogWatch log;
    Lamp& lamp = NewLamp();
    Lamp& survivor = NewLamp();
    bool called = false;
    Tween gone = Tween::To(lamp, lamp.glow, 1, 1).OnEnd([&] { called = true; });
    Tween::Sequence().Append(Tween::MoveX(lamp.transform, 1, 0.5f)).Append(Tween::MoveX(survivor.transform, 1, 0.2f));
    const auto call = [&] { called = true; };
    Tween::Sequence().Append(Tween::MoveX(lamp.transform, 1, 0.3f)).Wait(0.1f).Call(call).OnComplete(call).OnEnd(call);
    Tween hurried = Tween::To(lamp, lamp.coins, 5, 1).OnComplete(call);
    lamp.object.Destroy();
    world.Frame();
    hurried.Complete();
    world.Simulate(0.1f);
    EXPECT_FALSE(gone.IsPlaying());
    world.Simulate(0.6f);
    EXPECT_FALSE(called);
    EXPECT_EQ(survivor.transform.Position().x, 1) << "the rest of a sequence goes on";
    EXPECT_TRUE(log.errors.empty());
}

TEST(Tween, ItsCallsMayEndItOrStartOthersOrThrow) {
    World world;
    LogWatch log;
    Lamp& lamp = NewLamp();
    Tween self;
    self = Tween::Count(lamp, 0, 100, 1, [&](int count) {
        lamp.coins = count;
        if (count > 50) self.Kill();
    });
    Tween::Sequence().Call([&] { Tween::KillAll(lamp.object); }).Append(Tween::MoveX(lamp.transform, 1, 1));
    Tween::MoveY(lamp.transform, 1, 0.1f).SetUnscaled().OnComplete([&] { Tween::MoveZ(lamp.transform, 1, 0.1f); });
    Tween::To(lamp, lamp.glow, 1, 0.1f).OnComplete([] { throw std::runtime_error("burnt out"); });
    world.Simulate(1);
    EXPECT_GT(lamp.coins, 50);
    EXPECT_LT(lamp.coins, 60);
    EXPECT_EQ(lamp.transform.Position(), Zero) << "killed by the sequence, which killed itself";
    ASSERT_EQ(log.errors.size(), 1u);
    EXPECT_NE(log.errors[0].find("lamp/Lamp"), std::string::npos);
    EXPECT_NE(log.errors[0].find("burnt out"), std::string::npos);
}

TEST(Ease, GoesFromZeroToOneInItsOwnWay) {
    for (int i = 0; i <= int(Ease::InOutBounce); i++) {
        const Ease ease = Ease(i);
        EXPECT_NEAR(Eased(ease, 0.0001f), 0, 0.005f) << i;
        EXPECT_NEAR(Eased(ease, 0.9999f), 1, 0.005f) << i;
    }
    EXPECT_NEAR(Eased(Ease::OutQuad, 0.5f), 0.75f, 0.0001f);
    EXPECT_NEAR(Eased(Ease::InOutCubic, 0.25f), 0.0625f, 0.0001f);
    EXPECT_NEAR(Eased(Ease::OutBounce, 1 / 2.75f), 1, 0.0001f);
    EXPECT_GT(Eased(Ease::OutBack, 0.6f, 3), Eased(Ease::OutBack, 0.6f));
    EXPECT_GT(Eased(Ease::OutBack, 0.6f), 1);
}
