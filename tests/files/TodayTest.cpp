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

TEST(Today, AMomentIsTheSameWhereverItIsWritten) {
    Today::Set({.year = 2026, .month = 3, .day = 29, .hour = 14, .minute = 5, .second = 9, .offset = 120});
    EXPECT_EQ(Today::Written(), "2026-03-29T14:05:09.0000000+02:00");
    const int64_t now = Today::SecondsOf(Today::Now());
    const struct {
        const char* text;
        std::optional<int64_t> seconds;
    } cases[] = {{"2026-03-29T14:05:09.0000000+02:00", now},
                 {"2026-03-29T07:05:09.1234567-05:00", now},
                 {"2026-03-29T12:05:09Z", now},
                 {"2026-03-29", now - 14 * 3600 - 5 * 60 - 9},
                 {"2026-02-30", {}},
                 {"2026-03-29 14:05:09", {}},
                 {"soon", {}},
                 {"", {}}};
    for (const auto& [text, seconds] : cases) EXPECT_EQ(Today::ReadSeconds(text), seconds) << text;
    Today::FollowTheClock();
}
