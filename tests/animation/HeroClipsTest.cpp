#include <gtest/gtest.h>

#include <algorithm>

#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Skeleton.h"
#include "engine/assets/ModelLibrary.h"

namespace {
const Model& Hero() {
    return *ModelLibrary::Shared().Find("hero");
}

std::vector<BonePose> PoseAt(const Clip& clip, float time) {
    std::vector<BonePose> local, pose;
    for (int bone = 0; bone < int(Hero().bones.size()); bone++) {
        local.push_back(Skeleton::Sample(Hero(), clip, time, bone));
    }
    Skeleton::ToModel(Hero(), local, pose);
    return pose;
}

/// Where the ball of a foot is, on which he runs.
Vec3 BallOf(const char* foot, const std::vector<BonePose>& pose) {
    constexpr Vec3 FromAnkle(0, -.11f, .20f);
    const BonePose& ankle = pose[size_t(Hero().FindBone(foot))];
    return ankle.position + ankle.rotation * FromAnkle;
}

/// Hair and scarf may brush the ground.
bool Swings(const ModelVertex& vertex) {
    for (int i = 0; i < 4; i++) {
        const std::string& bone = Hero().bones[vertex.bones[i]].name;
        if (vertex.weights[i] > 0 && (bone.starts_with("scarf") || bone == "hair")) return true;
    }
    return false;
}

float Lowest(const std::vector<BonePose>& pose) {
    std::vector<BonePose> rest, atRest;
    Skeleton::Rest(Hero(), rest);
    Skeleton::ToModel(Hero(), rest, atRest);
    std::vector<Mat4> moves;
    for (size_t i = 0; i < pose.size(); i++) {
        moves.push_back(Pose(pose[i].position, pose[i].rotation, pose[i].scale) *
                        Inverse(Pose(atRest[i].position, atRest[i].rotation)));
    }
    float lowest = 1e9f;
    for (const ModelVertex& vertex : Hero().levels[1].vertices) {
        if (Swings(vertex)) continue;
        float height = 0;
        for (int i = 0; i < 4; i++) {
            height += TransformPoint(moves[vertex.bones[i]], vertex.position).y * float(vertex.weights[i]) / 255;
        }
        lowest = std::min(lowest, height);
    }
    return lowest;
}
}  // namespace

TEST(HeroClips, HisFeetHoldTheGroundAtTenMetresASecond) {
    constexpr float Speed = 10, Step = 1 / Clip::FramesPerSecond, OnGround = 0.04f;
    for (const char* name : {"run_A", "run_B", "run_C"}) {
        const Clip& run = *Hero().FindClip(name);
        int held = 0;
        for (int frame = 0; frame + 1 < run.frames; frame++) {
            const auto before = PoseAt(run, float(frame) * Step), after = PoseAt(run, float(frame + 1) * Step);
            for (const char* foot : {"footR", "footL"}) {
                const Vec3 from = BallOf(foot, before), to = BallOf(foot, after);
                if (std::max(from.y, to.y) > OnGround) continue;
                held++;
                EXPECT_NEAR((from.z - to.z) / Step, Speed, 0.5f) << name << " " << foot << " in frame " << frame;
            }
        }
        EXPECT_EQ(held, 8) << name;  // four steps of two frames each
    }
}

TEST(HeroClips, NothingSinksIntoTheGroundAndLoopsClose) {
    constexpr float Step = 1 / Clip::FramesPerSecond, Sunk = -0.03f, Gap = 0.01f;
    for (const Clip& clip : Hero().clips) {
        const bool isInTheAir = clip.name.starts_with("climbing") || clip.name.find("Falling") != std::string::npos ||
                                clip.name.starts_with("small_Jump");
        for (int frame = 0; frame < clip.frames && !isInTheAir; frame++) {
            EXPECT_GT(Lowest(PoseAt(clip, float(frame) * Step)), Sunk) << clip.name << " in frame " << frame;
        }
        if (!clip.loops) continue;
        const auto first = PoseAt(clip, 0), last = PoseAt(clip, clip.length);
        for (size_t bone = 0; bone < first.size(); bone++) {
            EXPECT_LT(Distance(first[bone].position, last[bone].position), Gap) << clip.name;
        }
    }
}

TEST(HeroClips, LandingsEndByHandingBackToIdle) {
    const struct {
        const char* clip;
        int rotate180;
    } landings[] = {{"backFlipLanding", 1}, {"frontFlipLanding_A", 0}, {"frontFlipLanding_B", 0}};
    for (const auto& landing : landings) {
        const Clip& clip = *Hero().FindClip(landing.clip);
        EXPECT_EQ(clip.events.back().operation, "ChangeStateToIdle");
        EXPECT_EQ(clip.events.back().number, landing.rotate180);
        EXPECT_FLOAT_EQ(clip.events.back().time, clip.length);
    }
}

TEST(HeroClips, AHitThrowsHisHeadBackWhileHisLegsRunOn) {
    World world;
    Animator& animator = Object::Create("hero").Add<Animator>("hero");
    Animator& unhurt = Object::Create("twin").Add<Animator>("hero");
    for (Animator* runner : {&animator, &unhurt}) {
        runner->object.SetActive(true);
        runner->Play("run_A");
    }
    animator.SetTrigger("Hit");
    world.Simulate(0.1f);
    EXPECT_LT(animator.PoseOf("head").position.z, unhurt.PoseOf("head").position.z - 0.1f);
    EXPECT_LT(Distance(animator.PoseOf("footR").position, unhurt.PoseOf("footR").position), 0.001f);
    world.Simulate(0.5f);
    EXPECT_LT(Distance(animator.PoseOf("head").position, unhurt.PoseOf("head").position), 0.001f);
}
