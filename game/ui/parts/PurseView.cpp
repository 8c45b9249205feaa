#include "game/ui/parts/PurseView.h"

#include "engine/tween/Tween.h"
#include "game/core/EventManager.h"
#include "game/save/SaveGameClass.h"
#include "game/ui/parts/Sparkles.h"

using namespace Widgets;

PurseView& PurseView::Create(Object& parent, const Place& place) {
    constexpr float Height = 84, Coins = 270, Gems = 196;
    Object& line = Box(parent, "Purse", place).object;
    auto& view = line.Add<PurseView>();
    const auto add = [&](Row& row, CurrencyType kind, const char* model, float width, const Vec3& edge) {
        row.kind = kind;
        row.number = Counter(line, model, "0", {.hangs = edge, .size = {width, Height}});
        row.number->style.minSize = Label::Smallest;
        row.number->style.wraps = false;
        row.thing = *row.number->object.Parent();
        row.sparkles = AddSparkles(*row.thing, kind == CurrencyType::Gold ? "gold" : "diamond");
        Plate& plus = Widgets::Panel(*row.thing, "More", {.hangs = Down + Left, .at = {32, -12}, .size = Vec2(50)});
        plus.style = StickerPlate({Hex("#8cf06e"), Hex("#1fa650")});
        plus.style.round = 25;
        plus.style.edgeWidth = 5;
        plus.style.shadow = 0;
        Write(plus.object, "+", 46, {.within = Vec4(0, 6, 0, 0)}).style.edgeWidth = 0.06f;
    };
    add(view.rows[0], CurrencyType::Gold, "coin", Coins, Left);
    add(view.rows[1], CurrencyType::Diamond, "gem", Gems, Right);
    view.more = line.Add<Button>();
    return view;
}

void PurseView::OnCreate() {
    EventManager::RegisterEvent(EventName::onCurrencyOrEXPChange, {this, &PurseView::Show});
}

int PurseView::Amount(CurrencyType kind) {
    return kind == CurrencyType::Gold ? Saved().currentGold : Saved().currentDiamond;
}

void PurseView::Show() {
    if (!object.IsActive()) return;  // every coin of a fight would be written here
    for (Row& row : rows) {
        if (!row.counting.IsPlaying()) row.number->SetText(Amount(row.kind));
    }
}

void PurseView::Count(CurrencyType kind, int from, bool sparkles) {
    constexpr float Before = 1, Seconds = 0.5f;
    Row& row = rows[kind == CurrencyType::Gold ? 0 : 1];
    if (kind == CurrencyType::Material || row.counting.IsPlaying()) return;
    row.number->SetText(from);
    if (sparkles) row.sparkles->Play();
    row.counting =
        Tween::Count(*this, float(from), float(Amount(kind)), Seconds,
                     [number = row.number](float now) {
                         if (number) number->SetText(int(RoundToEven(now)));
                     })
            .SetEase(Ease::InOutSine)
            .SetDelay(Before)
            .SetUnscaled()
            .OnComplete([this, kind, thing = row.thing] {
                rows[kind == CurrencyType::Gold ? 0 : 1].counting = {};
                Tween::PunchScale(thing->transform, Vec3(0.3f), 0.3f, {.vibrato = 1, .elasticity = 0.5f}).SetUnscaled();
                EventManager::TriggerEvent(EventName::onCurrencyOrEXPChange);
            });
}
