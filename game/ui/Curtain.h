#pragma once
#include "engine/core/Callback.h"
#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"

class Image;

/// The moments at which the whole picture changes.
enum class ScreenTransitionType { WeaponSelected_LoadGamePlay, EndWave, EndChapter_Lose };

/// Clay that rolls over everything, and behind which a run is cleared away and the next one set up. It opens for each
/// run by itself.
class Curtain : public Singleton<Curtain> {
public:
    /// Calls once nothing can be seen any more. From now on until it opens nothing can be pressed.
    static void Close(ScreenTransitionType type, Callback<void()> then);
    static void Open();
    /// From the first moment on at which nothing can be pressed.
    static bool IsClosed();

    void OnCreate() override;

private:
    Ref<Image> clay;
    float progress = 0;  // 1: closed, 2: open again
    Tween rolling;
    Callback<void()> behind;

    void Show(ScreenTransitionType type);
    void Block(bool on);
    Tween& Roll(float goal);
    void Lift();
};
