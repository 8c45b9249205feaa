#include <gtest/gtest.h>

#include "game/enemies/EnemyStats.h"
#include "game/weapons/WeaponAttributes.h"
#include "tests/LogWatch.h"

TEST(ShippedTables, EachTierOfAWeaponBeatsTheOneBefore) {
    LogWatch log;
    EXPECT_EQ(WeaponAttributes::Shipped().size(), CountOf<ProjectileType> - 1u);
    for (const auto& [type, weapon] : WeaponAttributes::Shipped()) {
        float before = 0;
        for (size_t tier = 0; tier < 4; tier++) {
            const float perSecond = weapon.Damage[tier] * weapon.Projectiles[tier] / weapon.CoolDown[tier];
            EXPECT_GT(perSecond, before) << NameOf(type) << ", tier " << tier;
            before = perSecond;
        }
    }
    EXPECT_TRUE(log.errors.empty()) << log.errors.front();
}

TEST(ShippedTables, EveryEnemyHasNumbersAndElitesTakeTurns) {
    LogWatch log;
    for (const ZombiesNameEnum kind : MembersOf<ZombiesNameEnum>) {
        const EnemyStats& stats = EnemyStats::Of(kind);
        EXPECT_EQ(stats.zombieEnum, kind);
        EXPECT_LT(stats.MoveSpeed, EnemyStats().MoveSpeed) << NameOf(kind) << " can't be outrun";
        EXPECT_GT(stats.attackRange, EnemyStats().attackRange) << NameOf(kind);
    }
    constexpr auto Elite = ZombiesNameEnum::ELITE;
    EXPECT_NE(EnemyStats::Of(Elite, 1).attackRange, EnemyStats::Of(Elite, 2).attackRange);
    EXPECT_EQ(&EnemyStats::Of(Elite, 1), &EnemyStats::Of(Elite, 3));
    EXPECT_TRUE(log.errors.empty()) << log.errors.front();
}
