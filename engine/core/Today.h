#pragma once
#include <string>

/// The date and the time of day, asked in this one place so that a test can set them.
namespace Today {
struct Moment {
    int year = 2000, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0;
};

/// The device's local time.
Moment Now();
/// Today as "yyyy-MM-dd", the form in which every date is stored.
std::string Date();

/// Stops the clock at a moment.
void Set(const Moment& moment);
void FollowTheClock();
}  // namespace Today
