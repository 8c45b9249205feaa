#include "game/ui/parts/PressedPicture.h"

#include "game/core/UIButtonTweenUtility.h"

namespace {
void Answer(Button& button, Object& picture, void (*answer)(Button& meant)) {
    Button& too = picture.Add<Button>();
    too.takesFocus = false;
    too.onClick = [meant = Ref(button), answer] {
        if (meant && meant->TakesPresses()) answer(*meant);
    };
}
}  // namespace

void Enlarge(Button& button, Object& picture) {
    Answer(button, picture, [](Button& meant) { meant.OnClick(); });
}

void PointOut(Button& button, Object& picture) {
    Answer(button, picture, UIButtonTweenUtility::PlayScaleOnClick);
}
