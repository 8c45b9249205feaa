#include "game/ui/parts/Enlarge.h"

void Enlarge(Button& button, Object& picture) {
    Button& too = picture.Add<Button>();
    too.takesFocus = false;
    too.onClick = [meant = Ref(button)] {
        if (meant && meant->TakesPresses()) meant->OnClick();
    };
}
