#include "engine/core/Today.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>

#include "engine/core/Text.h"

namespace {
constexpr int64_t Day = 24 * 60 * 60;
std::optional<Today::Moment> stopped;

/// The digits at a place, if there is nothing else.
int NumberAt(std::string_view text, size_t place, size_t length) {
    if (place + length > text.size()) return -1;
    const std::string_view digits = text.substr(place, length);
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    return std::ranges::all_of(digits, isDigit) ? ParseWhole(digits).value_or(-1) : -1;
}

int64_t DayNumber(int year, int month, int day) {
    using namespace std::chrono;
    const year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                              std::chrono::day(unsigned(day))};
    return sys_days(date).time_since_epoch().count();
}
}  // namespace

Today::Moment Today::Now() {
    if (stopped) return *stopped;
    const std::time_t seconds = std::time(nullptr);
    std::tm local{};
    localtime_r(&seconds, &local);
    return {local.tm_year + 1900, local.tm_mon + 1,         local.tm_mday, local.tm_hour, local.tm_min,
            local.tm_sec,         int(local.tm_gmtoff / 60)};
}

std::string Today::Date() {
    const Moment now = Now();
    char text[40];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d", now.year, now.month, now.day);
    return text;
}

std::optional<int64_t> Today::DayOf(std::string_view date) {
    if (date.size() != 10 || date[4] != '-' || date[7] != '-') return std::nullopt;
    const int year = NumberAt(date, 0, 4), month = NumberAt(date, 5, 2), day = NumberAt(date, 8, 2);
    if (year < 0 || month < 0 || day < 0) return std::nullopt;
    const std::chrono::year_month_day read{std::chrono::year(year), std::chrono::month(unsigned(month)),
                                           std::chrono::day(unsigned(day))};
    if (!read.ok()) return std::nullopt;
    return DayNumber(year, month, day);
}

int64_t Today::SecondsOf(const Moment& moment) {
    return DayNumber(moment.year, moment.month, moment.day) * Day + moment.hour * 3600 +
           (moment.minute - moment.offset) * 60 + moment.second;
}

std::string Today::Written() {
    const Moment now = Now();
    const int offset = std::abs(now.offset);
    char text[80];
    std::snprintf(text, sizeof text, "T%02d:%02d:%02d.0000000%c%02d:%02d", now.hour, now.minute, now.second,
                  now.offset < 0 ? '-' : '+', offset / 60, offset % 60);
    return Date() + text;
}

std::optional<int64_t> Today::ReadSeconds(std::string_view text) {
    const auto day = DayOf(text.substr(0, 10));
    if (!day) return std::nullopt;
    const int64_t here = Now().offset;
    if (text.size() == 10) return *day * Day - here * 60;
    const int hour = NumberAt(text, 11, 2), minute = NumberAt(text, 14, 2), second = NumberAt(text, 17, 2);
    if (text[10] != 'T' || hour < 0 || minute < 0 || second < 0) return std::nullopt;
    int64_t offset = text.ends_with('Z') ? 0 : here;
    const size_t sign = text.find_last_of("+-");
    if (sign != std::string_view::npos && sign > 18) {
        const int hours = NumberAt(text, sign + 1, 2), minutes = NumberAt(text, sign + 4, 2);
        if (hours < 0 || minutes < 0) return std::nullopt;
        offset = (text[sign] == '-' ? -1 : 1) * (hours * 60 + minutes);
    }
    return *day * Day + hour * 3600 + (minute - offset) * 60 + second;
}

void Today::Set(const Moment& moment) {
    stopped = moment;
}

void Today::FollowTheClock() {
    stopped.reset();
}
