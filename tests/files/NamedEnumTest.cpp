#include "engine/core/NamedEnum.h"

#include <gtest/gtest.h>

namespace {
NAMED_ENUM(Fruit, Apple, Pear, None)
}

TEST(NamedEnum, NamesAndMembersFindEachOther) {
    EXPECT_EQ(CountOf<Fruit>, 3);
    EXPECT_EQ(NameOf(Fruit::Pear), "Pear");
    EXPECT_EQ(NameOf(Fruit(3)), "");
    EXPECT_EQ(NameOf(Fruit(-1)), "");
    EXPECT_EQ(MemberNamed<Fruit>("apple"), Fruit::Apple);
    EXPECT_EQ(MemberNamed<Fruit>("Appl"), std::nullopt);
    EXPECT_EQ(MembersOf<Fruit>.back(), Fruit::None);
}
