#include "engine/core/Today.h"

#include <gtest/gtest.h>

TEST(Today, ATestCanSetTheDate) {
    Today::Set({.year = 2031, .month = 2, .day = 3, .hour = 23});
    EXPECT_EQ(Today::Date(), "2031-02-03");
    EXPECT_EQ(Today::Now().hour, 23);
    Today::FollowTheClock();
    EXPECT_EQ(Today::Date().size(), 10u);
    EXPECT_NE(Today::Date(), "2031-02-03");
}
