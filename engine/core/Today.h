#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// The date and the time of day, asked in this one place so that a test can set them.
namespace Today {
struct Moment {
    int year = 2000, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0;
    int offset = 0;  // of the local time from UTC, in minutes
};

/// The device's local time.
Moment Now();
/// Today as "yyyy-MM-dd", the form in which every date is stored.
std::string Date();

/// The number of a day; one more is the next day. Nothing if the text isn't a date in that form.
std::optional<int64_t> DayOf(std::string_view date);
/// The same moment for everyone, wherever they are: seconds since 1970.
int64_t SecondsOf(const Moment& moment);

/// Now with its offset from UTC, as in "2026-03-29T14:05:09.0000000+02:00".
std::string Written();
/// The seconds of a moment in that form, or of a date's first one here. Nothing for any other text.
std::optional<int64_t> ReadSeconds(std::string_view text);

/// Stops the clock at a moment.
void Set(const Moment& moment);
void FollowTheClock();
}  // namespace Today
