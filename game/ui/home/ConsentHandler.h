#pragma once
#include "game/core/Singleton.h"

/// Asks once, on coming home from the second run, whether the game may tell of them. Only where somebody collects it;
/// whoever leaves without an answer has said no.
class ConsentHandler : public Singleton<ConsentHandler> {
public:
    void Ask();

    void OnCreate() override;

private:
    Ref<Object> question;

    void AskIfDue();
    Routine WaitForHome();
    void Answer(bool agrees);
};
