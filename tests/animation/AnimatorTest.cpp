#include "engine/animation/Animator.h"

#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/files/Json.h"

namespace {
// A clip in which the chest rises from one height to another.
Clip Rise(std::string name, float length, bool loops, float from, float to, std::vector<ClipEvent> events = {}) {
    Clip clip{std::move(name), length, loops, int(length * Clip::FramesPerSecond + 0.5f) + 1, {}, std::move(events)};
    for (int frame = 0; frame < clip.frames; frame++) {
        const float height = Lerp(from, to, float(frame) / float(clip.frames - 1));
        for (const float y : {height, 0.5f}) clip.poses.push_back({{0, y, 0}});
        for (const char side : {'L', 'R'}) {
            const float out = side == 'L' ? -1 : 1;
            clip.poses.push_back({{0.2f * out, 0, 0}});
            clip.poses.push_back({{0.3f * out, 0, 0}});
            clip.poses.push_back({{0.3f * out, 0, 0}});
        }
    }
    return clip;
}

Model NewDoll() {
    Model doll;
    doll.name = "doll";
    doll.bones = {{"chest", -1, {0, 1, 0}},       {"head", 0, {0, 0.5f, 0}},   {"armL", 0, {-0.2f, 0, 0}},
                  {"forearmL", 2, {-0.3f, 0, 0}}, {"handL", 3, {-0.3f, 0, 0}}, {"armR", 0, {0.2f, 0, 0}},
                  {"forearmR", 5, {0.3f, 0, 0}},  {"handR", 6, {0.3f, 0, 0}}};
    doll.points = {{"handR", 7, {0.1f, 0, 0}, LookRotation(Right)}, {"handL", 4, {-0.1f, 0, 0}, LookRotation(-Right)}};
    doll.clips = {Rise("idle", 1, true, 1, 1, {{0.5f, "Breathe"}}),
                  Rise("attack", 0.6f, false, 1, 2, {{0, "Shout"}, {0.3f, "Hit", 7}, {0.6f, "Done"}}),
                  Rise("low", 1, true, 0, 0), Rise("high", 1, true, 3, 3)};
    return doll;
}

/// Writes down what the clips tell it.
class Listener : public Component {
public:
    std::string story;
    Callback<void()> act;

    void OnAnimationEvent(std::string_view operation, int number) override {
        story += operation;
        if (number) story += std::to_string(number);
        story += ' ';
        if (act) act();
    }
    std::string Read() { return std::exchange(story, {}); }
};

/// A doll in a world of its own.
struct Theatre {
    Model model = NewDoll();
    AnimatorSetup setup;
    World world;
    Object& object = Object::Create("doll");
    Listener& listener = object.Add<Listener>();
    Animator& animator;

    explicit Theatre(std::string_view data = "{}")
        : setup(model, Json::Parse("doll", data)), animator(object.Add<Animator>(setup)) {
        object.SetActive(true);
    }
    float ChestHeight() { return animator.PoseOf("chest").position.y; }
};
}  // namespace

TEST(Animator, PlaysAClipAndTellsWhatHappensInIt) {
    Theatre theatre;
    EXPECT_EQ(theatre.animator.CurrentState(), "idle");
    theatre.world.Simulate(2);
    EXPECT_EQ(theatre.listener.Read(), "Breathe Breathe ");
    EXPECT_NEAR(theatre.animator.Progress(), 2, 0.01f);

    theatre.animator.Play("attack");
    theatre.world.Simulate(0.45f);
    EXPECT_EQ(theatre.listener.Read(), "Shout Hit7 ");
    EXPECT_NEAR(theatre.ChestHeight(), 1.75f, 0.01f);
    theatre.animator.Play("no such state");
    theatre.world.Simulate(1);
    EXPECT_EQ(theatre.listener.Read(), "Done ");
    EXPECT_EQ(theatre.animator.CurrentState(), "attack");
}

TEST(Animator, StartingInTheMiddleSkipsEarlierEventsAndNoTimeFiresNone) {
    Theatre theatre;
    theatre.animator.Play("attack", 0, 0.75f);
    theatre.animator.Advance(0);
    EXPECT_EQ(theatre.listener.Read(), "");
    EXPECT_NEAR(theatre.ChestHeight(), 1.75f, 0.01f);
    theatre.animator.speed = 0;
    theatre.world.Simulate(1);
    EXPECT_EQ(theatre.listener.Read(), "");
    theatre.animator.speed = 0.5f;
    theatre.world.Simulate(0.32f);
    EXPECT_EQ(theatre.listener.Read(), "Done ");
}

TEST(Animator, WhileTwoClipsBlendBothFireTheirEvents) {
    Theatre theatre;
    theatre.world.Simulate(0.4f);
    theatre.animator.CrossFade("attack", 0.5f);  // half a second, as idle lasts one
    theatre.world.Simulate(0.25f);
    EXPECT_EQ(theatre.listener.Read(), "Shout Breathe ");
    const ClipBlend clips = theatre.animator.Clips();
    EXPECT_EQ(theatre.model.clips[size_t(clips.clip)].name, "idle");
    EXPECT_EQ(theatre.model.clips[size_t(clips.nextClip)].name, "attack");
    EXPECT_NEAR(clips.blend, 0.5f, 0.01f);
    EXPECT_TRUE(theatre.animator.IsBlending());
    theatre.world.Simulate(0.3f);
    EXPECT_FALSE(theatre.animator.IsBlending());

    theatre.animator.Play("low");
    theatre.animator.CrossFadeSeconds("high", 1);
    theatre.world.Simulate(0.5f);
    EXPECT_NEAR(theatre.ChestHeight(), 1.5f, 0.01f);
    theatre.animator.CrossFadeSeconds("low", 1);
    theatre.world.Frame();
    EXPECT_NEAR(theatre.ChestHeight(), 1.5f, 0.1f) << "a blend that is interrupted doesn't jump";
}

TEST(Animator, FollowsItsTransitions) {
    Theatre theatre(R"({"entry": "low", "transitions": [
        {"from": "attack", "to": "high", "blend": 0.1}, {"from": "high", "to": "attack", "trigger": "Bite"}]})");
    EXPECT_EQ(theatre.animator.CurrentState(), "low");
    theatre.animator.SetTrigger("Bite");
    theatre.animator.SetTrigger("no such trigger");
    theatre.world.Simulate(0.1f);
    EXPECT_EQ(theatre.animator.CurrentState(), "low") << "the trigger waits for its state";
    theatre.animator.Play("high");
    theatre.world.Simulate(0.1f);
    EXPECT_EQ(theatre.animator.CurrentState(), "attack");
    theatre.world.Simulate(0.7f);
    EXPECT_EQ(theatre.listener.Read(), "Shout Hit7 Done ");
    EXPECT_EQ(theatre.animator.CurrentState(), "high");
}

TEST(Animator, AnEventMayLeadElsewhere) {
    Theatre theatre;
    theatre.animator.Play("attack");
    theatre.listener.act = [&] { theatre.animator.Play("low"); };
    theatre.world.Frame(0.1f);
    theatre.world.Simulate(1);
    EXPECT_EQ(theatre.listener.Read(), "Shout ");
    theatre.listener.act = [&] { theatre.object.SetActive(false); };
    theatre.animator.Play("attack");
    theatre.world.Simulate(1);
    EXPECT_EQ(theatre.listener.Read(), "Shout ");
}

TEST(Animator, BeginsAnewWithItsObjectButGoesOnWhenOnlyDisabled) {
    Theatre theatre;
    theatre.animator.Play("attack");
    theatre.world.Simulate(0.1f);
    theatre.listener.Read();
    theatre.animator.SetEnabled(false);
    theatre.world.Simulate(1);
    theatre.animator.Advance(0.1f);
    EXPECT_EQ(theatre.listener.Read(), "");
    theatre.animator.SetEnabled(true);
    theatre.world.Simulate(0.25f);
    EXPECT_EQ(theatre.listener.Read(), "Hit7 ");
    for (const bool keeps : {true, false}) {
        theatre.animator.keepsState = keeps;
        theatre.object.SetActive(false);
        theatre.object.SetActive(true);
        EXPECT_EQ(theatre.animator.CurrentState(), keeps ? "attack" : "idle");
    }
}

TEST(Animator, ANumberChoosesAmongTheClipsOfAState) {
    Theatre theatre(R"({"states": {"Skill": {"number": "Blend", "clips": {"low": 0, "high": 1}}}})");
    EXPECT_TRUE(theatre.animator.HasState("Skill"));
    theatre.animator.SetNumber("Blend", 0.8f);
    theatre.animator.Play("Skill");
    EXPECT_EQ(theatre.ChestHeight(), 3);
    theatre.animator.SetNumber("Blend", 0);
    EXPECT_EQ(theatre.ChestHeight(), 3) << "it is asked when the state begins";
    theatre.animator.Play("Skill");
    EXPECT_EQ(theatre.ChestHeight(), 0);
}

TEST(Animator, AnUpperLayerMovesOnlyItsBones) {
    Theatre theatre(R"({"layers": [{"name": "head", "bones": ["head"], "transitions": [{"blend": 0.1}]}]})");
    theatre.model.clips[1].poses[1].position.x = 1;  // the head's first frame
    EXPECT_FALSE(theatre.animator.NeedsBones());
    theatre.animator.Play("attack", 1);
    EXPECT_TRUE(theatre.animator.NeedsBones());
    EXPECT_NEAR(Distance(theatre.animator.PoseOf("head").position, {1, 1.5f, 0}), 0, 0.001f);
    theatre.animator.SetLayerWeight(1, 0.5f);
    EXPECT_NEAR(theatre.animator.PoseOf("head").position.x, 0.5f, 0.001f);
    EXPECT_EQ(theatre.ChestHeight(), 1);
    theatre.world.Simulate(0.8f);
    EXPECT_FALSE(theatre.animator.NeedsBones()) << "it lets go at the end of the clip";
}

TEST(Animator, AnArmReachesItsGoalOrPointsStraightAtIt) {
    Theatre theatre;
    theatre.object.transform.SetPose({5, 0, 5}, Euler(0, 90, 0));
    Object& gun = Object::Create("gun");
    theatre.animator.Attach(gun, "handR");
    gun.SetActive(true);
    const Vec3 shoulder = theatre.animator.PoseOf("armR").position;

    theatre.animator.armR = {shoulder + Vec3(0.3f, 0.1f, 0), 1};
    EXPECT_NEAR(Distance(theatre.animator.PoseOf("forearmR").position, shoulder), 0.3f, 0.001f);
    EXPECT_NEAR(Distance(theatre.animator.PoseOf("handR").position, theatre.animator.armR.point), 0.1f, 0.001f);

    theatre.animator.armR.point = {25, 4, -3};
    theatre.world.Frame();
    const Vec3 way = theatre.animator.armR.point - gun.transform.Position();
    EXPECT_LT(Angle(gun.transform.Forward(), way), 0.1f);
    EXPECT_NEAR(Distance(gun.transform.Position(), shoulder), 0.7f, 0.001f);
    EXPECT_GT(gun.transform.Up().y, 0.9f);

    theatre.animator.armR.weight = 0;
    theatre.animator.chest = {{5, 1, 20}, 1};  // to his left, farther than a back can turn
    EXPECT_NEAR(Angle(theatre.animator.PoseOf("chest").rotation, theatre.object.transform.Rotation()), 70, 0.1f);
}
