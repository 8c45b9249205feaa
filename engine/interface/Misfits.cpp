#include "engine/cameras/Screen.h"
#include "engine/core/Text.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Interface.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollList.h"

namespace {
std::string NameOf(const Object& object) {
    const Object* parent = object.Parent();
    return parent ? NameOf(*parent) + "/" + object.name : object.name;
}

/// Whether all of a box in an element's space can be seen beside notches and system bars.
bool IsInView(const Area& area, const Rect& box) {
    constexpr float Tolerance = 1.5f;  // pixels
    const Rect safe = Screen::SafeArea();
    const Rect room{safe.corner - Tolerance, safe.size + 2 * Tolerance};
    for (const Vec2& share : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
        if (!room.Contains(area.PixelOf(box.corner + box.size * share))) return false;
    }
    return true;
}

bool IsOnTop(const Object& object, const Area& area) {
    const Object* hit = Interface::At(area.PixelOf(area.Box().Center()));
    while (hit && !hit->Get<PressTaker>()) hit = hit->Parent();
    return hit == &object;
}

/// Whether a text runs into one that lies beside it.
bool MeetsNeighbour(const Object& object, Label& label) {
    const auto boxOf = [](Label& one) {
        const Area& area = *one.Get<Area>();
        const Rect text = one.TextBox();
        return Rect{area.ToAbove().Point(text.corner), text.size};
    };
    const Rect own = boxOf(label);
    for (Object* other : object.Parent()->Children()) {
        Label* neighbour = other == &object || !other->IsActive() ? nullptr : other->Get<Label>();
        if (!neighbour) continue;
        const Rect box = boxOf(*neighbour);
        const Vec2 shared = glm::min(own.End(), box.End()) - glm::max(own.corner, box.corner);
        const float line = std::min(own.size.y, box.size.y);
        if (shared.x > 0 && shared.y > line / 2) return true;
    }
    return false;
}

void Collect(Object& object, std::vector<std::string>& found) {
    const Area* area = object.IsActive() ? object.Get<Area>() : nullptr;
    const auto* group = object.Get<Group>();
    if (!area || (group && (group->alpha <= 0 || (group->hasNoBack && area->ToCanvas().IsTurnedAway())))) return;
    const bool scrolls = object.FindInParents<ScrollList>();
    if (auto* label = object.Get<Label>()) {
        const auto tell = [&](std::string_view what) {
            found.push_back(Text(NameOf(object), " \"", label->GetText(), "\": ", what));
        };
        const std::string trouble = label->Trouble();
        if (!trouble.empty()) tell(trouble);
        if (!scrolls && !IsInView(*area, label->TextBox())) tell("leaves the screen");
        if (MeetsNeighbour(object, *label)) tell("meets its neighbour");
    }
    const auto* taker = object.Get<PressTaker>();
    if (taker && taker->TakesPresses() && taker->TakesFocus() && !scrolls) {
        if (!IsInView(*area, area->Box())) found.push_back(NameOf(object) + ": leaves the screen");
        if (!IsOnTop(object, *area)) found.push_back(NameOf(object) + ": is covered");
    }
    for (Object* child : object.Children()) Collect(*child, found);
}
}  // namespace

std::vector<std::string> Interface::Misfits() {
    std::vector<std::string> found;
    Arrange();
    for (Canvas* canvas : Canvas::InOrder()) {
        if (!canvas->inWorld) Collect(canvas->object, found);
    }
    return found;
}
