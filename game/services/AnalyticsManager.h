#pragma once
#include <cmath>
#include <concepts>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Text.h"
#include "game/core/Singleton.h"
#include "game/services/AdNetwork.h"
#include "game/services/EventQueue.h"

/// Notes what players do, for whoever publishes the game. Nothing leaves the machine unless he names a collector, and
/// then only if the player agrees.
class AnalyticsManager : public Singleton<AnalyticsManager> {
public:
    /// Text, a whole number or a real one.
    struct Parameter {
        std::string_view name;
        std::string value;
        bool isText = false;

        Parameter(std::string_view name, std::string text) : name(name), value(std::move(text)), isText(true) {}
        Parameter(std::string_view name, std::integral auto number) : name(name), value(Text(number)) {}
        Parameter(std::string_view name, std::floating_point auto number)
            : name(name), value(Text(std::isfinite(number) ? double(number) : 0)) {}
    };

    static void LogEvent(std::string_view name, std::initializer_list<Parameter> parameters = {});
    static void LogEventButtonClick(std::string_view screen, std::string_view button);
    static void LogEventAdsRevenue(const AdRevenue& revenue);
    /// Something that holds for this player until it is told anew.
    static void SetUserProperty(std::string_view key, std::string value);

    // What the player thinks of it. He can change his mind.
    enum class Consent { NotAsked, Yes, No };
    /// Nobody collects what children do.
    static bool HasCollector();
    static Consent GetConsent();
    /// Yes makes a name by chance; No forgets it, and all that waits.
    static void SetConsent(bool agrees);

    void OnCreate() override;
    void OnUpdate() override;
    void OnApplicationPause() override { Keep(); }
    void OnApplicationQuit() override { Keep(); }

private:
    std::optional<EventQueue> queue;

    /// On the disk, when nobody fights.
    void Keep();
    void OpenQueue();
};
