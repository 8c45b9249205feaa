#pragma once
#include <span>

#include "engine/interface/Widgets.h"

/// A little film in a window, scene by scene, over whatever stands still meanwhile. Some scenes go on by themselves,
/// the others by a press; all of it can be skipped.
class TutorialAnimationSequenceHandler : public Component {
public:
    struct Scene {
        const char* words;
        float seconds;                // 0: until the player goes on
        void (*play)(Object& stage);  // moves by tweens in real time
    };

    static TutorialAnimationSequenceHandler& Play(const char* title, std::span<const Scene> scenes,
                                                  Callback<void()> onEnd);

private:
    std::span<const Scene> scenes;
    Callback<void()> animationCompleted;
    Ref<Object> stage, screen;
    Ref<Label> words;
    std::vector<Ref<Plate>> dots;
    Ref<Button> nextStep_Btn;
    size_t currentStep = 0;
    bool hasEnded = false;

    void PlayStep(size_t step);
    void GoOn();
    void Skip();
    void End();
};
