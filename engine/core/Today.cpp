#include "engine/core/Today.h"

#include <cstdio>
#include <ctime>
#include <optional>

namespace {
std::optional<Today::Moment> stopped;
}

Today::Moment Today::Now() {
    if (stopped) return *stopped;
    const std::time_t seconds = std::time(nullptr);
    std::tm local{};
    localtime_r(&seconds, &local);
    return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec};
}

std::string Today::Date() {
    const Moment now = Now();
    char text[40];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d", now.year, now.month, now.day);
    return text;
}

void Today::Set(const Moment& moment) {
    stopped = moment;
}

void Today::FollowTheClock() {
    stopped.reset();
}
