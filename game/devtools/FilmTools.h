#pragma once
#include "game/core/Singleton.h"

/// What films of the game need: a picture without the display, and a hero who is dressed otherwise. Both end with the
/// run.
class FilmTools : public Singleton<FilmTools> {
public:
    bool isUIHidden = false;
    bool wearsOtherLook = false;

    /// The thumb steers all the same, and the tools are where they were, though nobody sees them.
    void ToggleUIGameplay();
    void ChangeTexturePlayer();

    void OnCreate() override;

private:
    void ResetAll();
};
