#pragma once
#include "engine/core/Log.h"

/// What game code has to say to its developers. The message stands as it is; a component tells whom it concerns.
namespace CustomLogger {
inline void Log(std::string_view message) {
    ::Log::Info(message);
}
inline void LogWarning(std::string_view message) {
    ::Log::Warning(message);
}
inline void LogError(std::string_view message) {
    ::Log::Error(message);
}
inline void Log(std::string_view message, const Component& context) {
    ::Log::Info(context, message);
}
inline void LogWarning(std::string_view message, const Component& context) {
    ::Log::Warning(context, message);
}
inline void LogError(std::string_view message, const Component& context) {
    ::Log::Error(context, message);
}
}  // namespace CustomLogger
