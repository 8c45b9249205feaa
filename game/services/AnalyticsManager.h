#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

/// Notes what players do. So far a line of the log is all that becomes of it.
namespace AnalyticsManager {
struct Parameter {
    std::string_view name;
    std::string value;
};

void LogEvent(std::string_view name, std::initializer_list<Parameter> parameters);
void LogEventButtonClick(std::string_view screen, std::string_view button);
}  // namespace AnalyticsManager
