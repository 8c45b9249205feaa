#pragma once
#include "engine/interface/Widgets.h"

/// The seven days: what was claimed, what is there today, and the weapon at the end.
class DailyPanel : public Component {
public:
    static Object& Open();

private:
    Ref<Fold> menu;
    Ref<Object> last, days, buttons;

    void ShowDays();
    Object& SpotOf(int day) const;
    void ShowButtons();
    void Claim(int times);
};
