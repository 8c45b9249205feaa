#include "game/devtools/ToolBar.h"

using namespace Widgets;

namespace {
constexpr float Size = 100;
}

ToolBar& ToolBar::Build() {
    Canvas& canvas = Canvas::Create("Tools", Order);
    canvas.turns = true;
    canvas.Fit();
    auto& bar = canvas.object.Add<ToolBar>();
    bar.column = Stack(Safe(canvas.object), "Buttons", {.hangs = Left, .at = {10, 60}, .size = {Size, 400}}, 18);
    bar.column->Get<Row>()->align.y = 1;
    return bar;
}

Button& ToolBar::Add(const std::string& name) {
    Button& button = Press(*column, "", Quiet, Vec2(Size));
    button.object.name = name;
    button.Get<Plate>()->style.round = Size / 2;
    return button;
}
