#pragma once
#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"

/// The first thing that is seen: a bar on which the hero's head rides while the game is built behind it. It waits for
/// an advert that may come, and until everything is there.
class LoadingController : public Singleton<LoadingController> {
public:
    float amplitude = 14, frequency = 6, charOffset = 0.25f;  // of the letters that bounce
    float fakeLoadingTime = 8;                                // seconds; after half of them the bar waits at 85 %
    bool adsLoadSuccess = false;                              // no advert is awaited any more

    /// With a camera of its own; nothing else needs to be there.
    static LoadingController& Build();

    /// From the beginning: builds the scene, then waits, and raises onLoadingCompleted.
    void ActiveLoadingScreen();
    void OnLoadingComplete();

    void OnUpdate() override;

private:
    Ref<Gauge> fillImage;
    Ref<Object> rider;
    Ref<Label> loadingText;
    Ref<Group> loadingCanvas;
    float timer = 0, currentProgress = 0;
    bool isLoading = true, isBuilt = false;

    Routine BuildScene();
    void ShowProgress();
    void BounceText();
    Routine CompleteAndFadeOut();
};
