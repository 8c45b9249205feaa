#pragma once
#include "engine/scene/Object.h"

/// On a button that is paid with a film: pale until one is ready. It can be pressed all the same, and then a note says
/// why none comes.
class FilmSign : public Component {
public:
    /// Of every such button.
    static void ShowAll(bool isReady);

    void OnEnable() override;

private:
    void Show(bool isReady);
};
