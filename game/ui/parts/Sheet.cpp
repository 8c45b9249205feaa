#include "game/ui/parts/Sheet.h"

#include "engine/interface/Interface.h"
#include "game/ui/parts/Alone.h"
#include "game/ui/parts/Entrances.h"
#include "game/ui/parts/StatLines.h"

using namespace Widgets;

Object& Sheet::Open(const std::string& name, int above, Callback<void()> onBack) {
    Canvas& canvas = Canvas::Create(name, above + 1);
    canvas.turns = canvas.takesKeys = true;
    canvas.Fit();
    canvas.onBack = std::move(onBack);
    canvas.object.Add<Alone>();
    Cover(
        canvas.object, [&canvas] { canvas.GoBack(); }, 0.75f);
    canvas.object.SetActive(true);
    Object& page = Safe(canvas.object);
    PopIn(page, 0, 0.2f, 0.6f);
    return page;
}

Object& Sheet::OpenStatistics(int above, Callback<void()> onBack) {
    Object& page = Open("Statistics", above, std::move(onBack));
    Plate& panel = Widgets::Panel(page, "Stats", {.at = {0, 60}, .size = {930, 640}});
    AddStatLines(Box(panel.object, "Lines", {.within = Vec4(26, 24, 26, 24)}).object, HeroStatLines(), {424, 72});
    Button& close = Press(page, "OK", Main, {.at = {0, -370}, .size = {490, 132}});
    close.onClick = [canvas = page.Parent()->Get<Canvas>()] { canvas->GoBack(); };
    Interface::SetFocus(&close.object);
    return page;
}
