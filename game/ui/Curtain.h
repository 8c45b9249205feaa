#pragma once
#include "engine/core/Callback.h"
#include "engine/core/NamedEnum.h"
#include "engine/core/Record.h"
#include "engine/tween/Tween.h"
#include "game/core/Singleton.h"

class Image;

/// The moments at which the whole picture changes.
NAMED_ENUM(ScreenTransitionType, WeaponSelected_LoadGamePlay, EndWave, PopUp_Refill_Health, EndChapter_Lose)

/// How one of them looks: data/curtains.json.
struct TransitionSettings {
    float startDelay = 0;                               // seconds
    float transitionTime = 0.55f, destroyTime = 0.55f;  // seconds until all is hidden, and until it is free again
    float transitionSpeed = 1;
    Color colorTint{1}, deepTint{1};  // of its two layers
    float turn = 0;                   // degrees: 0 rolls to the right, 90 upwards
    bool flipX = false, flipY = false;
    bool isCutoutTransition = false;  // closes around the hero instead, in the colour of night
    bool blockRaycasts = true;        // nothing can be pressed until it opens

    RECORD(startDelay, transitionTime, destroyTime, transitionSpeed, colorTint, deepTint, turn, flipX, flipY,
           isCutoutTransition, blockRaycasts)
};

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
    TransitionSettings look;
    float progress = 0;  // 1: closed, 2: open again
    Tween rolling;
    Callback<void()> behind;

    void Show(ScreenTransitionType type);
    void Block(bool on);
    Tween& Roll(float goal, float seconds);
    void Lift();
};
