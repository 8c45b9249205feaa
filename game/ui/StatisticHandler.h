#pragma once
#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"

/// What the player sees while he pauses. So far it only lets him go on.
class StatisticHandler : public Singleton<StatisticHandler> {
public:
    static constexpr const char* PauseReason = "pause";

    /// Once time stands still.
    void Show();
    void Resume();

    void OnCreate() override;

private:
    Ref<Object> statistic_Panel;

    void Close();
};
