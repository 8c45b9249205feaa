#pragma once
#include "engine/core/Callback.h"
#include "game/core/Singleton.h"

/// Blackness over everything, behind which a run is cleared away and the next one set up. It opens for each run by
/// itself.
class Curtain : public Singleton<Curtain> {
public:
    /// Calls once nothing can be seen any more. From now on until it opens nothing can be pressed.
    static void Close(Callback<void()> then);
    static void Open();

    void OnCreate() override;

private:
    Ref<Object> black;
    Callback<void()> behind;

    void Lift();
    void ShowBlack();
};
