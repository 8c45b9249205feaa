#include <gtest/gtest.h>

#include <algorithm>

#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "engine/assets/ModelLibrary.h"
#include "game/core/Enums.h"

namespace {
/// Figures are called like their kind, in small letters.
std::vector<std::string> Enemies() {
    std::vector<std::string> figures;
    for (int kind = 0; kind < CountOf<ZombiesNameEnum>; kind++) {
        if (ZombiesNameEnum(kind) == ZombiesNameEnum::BOSS) continue;
        std::string name(NamesOf<ZombiesNameEnum>[size_t(kind)]);
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return char(std::tolower(letter)); });
        figures.push_back(name);
    }
    return figures;
}

const Clip* Find(const std::string& figure, const char* clip) {
    return ModelLibrary::Shared().Find(figure)->FindClip(clip);
}
}  // namespace

TEST(EnemyClips, EveryKindRunsStrikesAndDies) {
    for (const std::string& figure : Enemies()) {
        for (const char* clip :
             {"Idle", "Run", "Run_01", "Run_02", "Run_03", "Attack", "Hit", "Die_01", "Die_02", "Die_03"}) {
            EXPECT_TRUE(Find(figure, clip)) << figure << " can't " << clip;
        }
    }
}

TEST(EnemyClips, EveryTradeTellsItsMomentAndItsEnd) {
    const struct {
        const char *figure, *clip, *event;
    } moves[] = {{"melee_zombie_green", "Attack", "MeleeAttack"},
                 {"melee_zombie_dog", "Attack", "MeleeAttack"},
                 {"exotic_zombie_hunch", "Attack", "MeleeAttack"},
                 {"exotic_zombie_jump", "JumpAttack_Landing", "MeleeAttack"},
                 {"exotic_zombie_fire", "Attack", "SelfExplode_Boom"},
                 {"exotic_butcher_explode", "StartExplode", "ExplodeAndKnockBackAround"},
                 {"range_zombie_acid", "RangeAttackCharge", "RangeAttack_Fire"},
                 {"range_zombie_acid_02", "RangeAttackCharge", "ParallelRangeAttack_Fire"},
                 {"elite", "SkillAttack", "HeavyMeleeAttack"}};
    for (const auto& move : moves) {
        const Clip* clip = Find(move.figure, move.clip);
        ASSERT_TRUE(clip) << move.figure << " can't " << move.clip;
        EXPECT_EQ(std::ranges::count(clip->events, move.event, &ClipEvent::operation), 1) << move.figure;
        EXPECT_FLOAT_EQ(clip->events.back().time, clip->length) << move.figure;
    }
}

TEST(EnemyClips, KneesSwingThroughAndNeverSnap) {
    constexpr float Fastest = 0.35f;  // metres in a thirtieth of a second
    World world;
    for (const std::string& figure : Enemies()) {
        if (figure == "melee_zombie_dog") continue;  // has hind legs instead
        Animator& animator = Object::Create(figure).Add<Animator>(figure);
        animator.object.SetActive(true);
        for (const char* run : {"Run", "Run_01", "Run_02", "Run_03"}) {
            const int frames = Find(figure, run)->frames;
            const auto kneeAt = [&](int frame) {
                animator.Play(run, 0, float(frame) / float(frames));
                return animator.PoseOf("shinL").position - animator.PoseOf("thighL").position;
            };
            for (int frame = 0; frame < frames; frame++) {
                EXPECT_LT(Distance(kneeAt(frame), kneeAt(frame + 1)), Fastest) << figure << " " << run << " " << frame;
            }
        }
    }
}

TEST(EnemyClips, TheDeadLieFlatAndStill) {
    World world;
    for (const std::string& figure : Enemies()) {
        Animator& animator = Object::Create(figure).Add<Animator>(figure);
        animator.object.SetActive(true);
        const float standing = animator.PoseOf("head").position.y;
        for (const char* death : {"Die_01", "Die_02", "Die_03"}) {
            animator.Play(death, 0, 0.99f);
            const Vec3 before = animator.PoseOf("head").position;
            animator.Play(death, 0, 1);
            const Vec3 after = animator.PoseOf("head").position;
            EXPECT_LT(after.y, standing * 0.65f) << figure << " " << death;
            EXPECT_LT(Distance(before, after), 0.02f) << figure << " " << death;
        }
    }
}
