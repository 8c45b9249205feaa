#include "game/services/AnalyticsManager.h"

#include "engine/core/Log.h"

void AnalyticsManager::LogEvent(std::string_view name, std::initializer_list<Parameter> parameters) {
    std::string line(name);
    for (const Parameter& parameter : parameters) line += Text(" ", parameter.name, "=", parameter.value);
    Log::Info(line);
}

void AnalyticsManager::LogEventButtonClick(std::string_view screen, std::string_view button) {
    LogEvent("btn_click", {{"screen", std::string(screen)}, {"button", std::string(button)}});
}
