#include "engine/interface/DropDown.h"

#include <algorithm>

#include "engine/interface/Canvas.h"
#include "engine/interface/Interface.h"
#include "engine/interface/Widgets.h"

void DropDown::Choose(int choice, bool tells) {
    if (choices.empty()) return;
    choice = std::clamp(choice, 0, int(choices.size()) - 1);
    const bool changed = choice != chosen;
    chosen = choice;
    if (label) label->SetText(choices[size_t(chosen)]);
    if (changed && tells && onChange) onChange(chosen);
}

void DropDown::OnClick() {
    list ? Close() : Open();
}

void DropDown::Close() {
    if (!list) return;
    list->Destroy();
    list = nullptr;
    if (IsLive()) Interface::SetFocus(&object);
}

// The list hangs below the box but on a canvas of its own, so that it lies on top of everything and isn't cut off.
void DropDown::Open() {
    const Area& own = *Get<Area>();
    const Canvas* below = own.GetCanvas();
    if (!below || choices.empty()) return;
    const Rect box = own.Box();
    const Placement place = own.ToCanvas();
    const float line = box.size.y, shown = std::min(float(choices.size()), 6.0f);
    const Vec2 topLeft = place.Point(box.corner);

    Canvas& canvas = Canvas::Create("Choices", below->order + 1);
    canvas.takesKeys = below->takesKeys;
    canvas.onBack = [this] { Close(); };
    list = canvas.object;
    Area& cover = Widgets::Cover(canvas.object, [this] { Close(); });
    ScrollList& scroll = Widgets::List(cover.object);
    Area& window = *scroll.Get<Area>();
    window.Hang({0.5f, 0.5f}, Vec2(0), {box.size.x, line * shown});
    window.pivot = {0, 1};
    window.position = {topLeft.x, std::max(topLeft.y, window.size.y - canvas.Get<Area>()->Extent().y / 2)};
    for (int i = 0; i < int(choices.size()); i++) {
        Button& button = Widgets::Choice(scroll.content->object, choices[size_t(i)], i == chosen);
        button.Get<Area>()->size = {box.size.x, line};
        button.onClick = [this, i] {
            Choose(i);
            Close();
        };
        if (i == chosen) Interface::SetFocus(&button.object);
    }
    canvas.object.SetActive(true);
}
