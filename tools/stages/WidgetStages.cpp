#include "engine/cameras/Camera.h"
#include "engine/core/Text.h"
#include "engine/files/Csv.h"
#include "engine/interface/Arrange.h"
#include "engine/interface/Widgets.h"
#include "engine/picture/Portrait.h"
#include "game/core/save/PlayerProgressionManager.h"
#include "game/core/save/Progress.h"
#include "game/core/save/SaveAndLoad.h"
#include "game/ui/ExperienceBar.h"
#include "tools/stages/Stage.h"

namespace {
/// A headline and one row of elements below each other, as wide as the panel.
Object& Section(Object& column, const std::string& title, float height) {
    Area& area = Widgets::Box(column, title, {940, height + 60});
    Label& headline = Widgets::Write(area.object, title, 34, Widgets::Gold);
    headline.style.align = {0, 1};
    Area& body = Widgets::Box(area.object, "Body", {940, height});
    body.Hang({0.5f, 0}, Vec2(0), {940, height});
    body.object.Add<Row>().gap = 30;
    return body.object;
}

void AddChoices(Object& list, int count) {
    for (int i = 1; i <= count; i++) Widgets::Choice(list, Text("Chapter ", i), i == 3);
}
}  // namespace

STAGE(widgets, "every element of the interface on one page") {
    Camera::CreateMain();
    Canvas& canvas = Canvas::Create("Widgets");
    canvas.takesKeys = true;
    Object& root = canvas.object;
    Widgets::Box(root, "Safe", Vec2(0)).object.Add<SafeArea>();

    Plate& panel = Widgets::Panel(root, "Panel", {1020, 1800});
    Label& title = Widgets::Write(panel.object, "SHAMBLESTORM", 96, Widgets::Gold);
    title.style.bottom = Widgets::Accent;
    title.Get<Area>()->Hang({0.5f, 1}, {0, -20}, {940, 130});
    Area& column = Widgets::Box(panel.object, "Column", {940, 1600});
    column.Hang({0.5f, 1}, {0, -160}, {940, 1600});
    Row& rows = column.object.Add<Row>();
    rows.vertical = true;
    rows.gap = 10;
    rows.align = {0.5f, 1};

    Object& buttons = Section(column.object, "Buttons", 130);
    Label& count = Widgets::Write(Widgets::Box(buttons, "Count", {120, 120}).object, "0", 90);
    Widgets::Press(buttons, "Battle!", true, {400, 130}).onClick = [&count] {
        count.SetText(Text(*ParseWhole(count.GetText()) + 1));
    };
    Widgets::Press(buttons, "Later", false, {300, 130}).interactable = false;

    Object& switches = Section(column.object, "Switches and bars", 90);
    Widgets::Switch(switches).Set(true);
    Widgets::Switch(switches);
    Widgets::Bar(switches, {500, 56}).Set(0.65f);

    Object& fields = Section(column.object, "Fields and choices", 100);
    Widgets::Field(fields, "Your name", {440, 100});
    Widgets::Select(fields, {"Easy", "Normal", "Shambles"}, {440, 100});

    Object& texts = Section(column.object, "Words", 190);
    Label& rich = Widgets::Write(Widgets::Box(texts, "Rich", {940, 190}).object,
                                 "<size=130%>Bigger</size>, <b>bolder</b>, <i>slanted</i>, "
                                 "<color=#3ddc6a>healed</color> and <color=#ff4a32>hurt</color>.\\nĐường phố đầy xác "
                                 "sống: ẵ ằ ế ộ ữ ỹ",
                                 44);
    rich.style.align = {0.5f, 0.5f};

    Object& lists = Section(column.object, "Lists", 430);
    AddChoices(Widgets::List(lists, {500, 430}).content->object, 12);
    Area& grid = Widgets::Box(lists, "Grid", {400, 430});
    Grid& cells = grid.object.Add<Grid>();
    cells.cell = {120, 120};
    for (const Color& color : {Widgets::Gold, Widgets::Sky, Widgets::Good, Widgets::Bad, Widgets::Accent}) {
        Widgets::Panel(grid.object, "Cell", {120, 120}).style.top = color;
    }
    canvas.object.SetActive(true);
}

STAGE(experience, "the home screen's bar after a run that brought three levels") {
    Camera::CreateMain();
    CreateProgress().SetActive(true);
    Canvas& canvas = Canvas::Create("Home");
    CreateExperienceBar(canvas.object);
    canvas.object.SetActive(true);
    SaveAndLoad::Instance()->gunSaveClass.currentPlayerEXP = 330;
    PlayerProgressionManager::Instance()->CalculateAndConvertEXPToPlayerLevel();
}

STAGE(portraits, "the picture of each model, as buttons and cards show it") {
    Camera::CreateMain();
    Canvas& canvas = Canvas::Create("Portraits");
    Grid& grid = canvas.object.Add<Grid>();
    grid.cell = {150, 150};
    grid.gap = {12, 12};
    const Csv models = Csv::Load("models.csv");
    for (int row = 0; row < models.RowCount(); row++) {
        const std::string all(models.Cell(row, "models")), first = all.substr(0, all.find(' '));
        Plate& card = Widgets::Panel(canvas.object, first, grid.cell);
        Area& area = Widgets::Box(card.object, "Portrait", Vec2(0));
        area.Fill(8);
        area.object.Add<Image>().texture = Portrait::Of(first);
    }
    canvas.object.SetActive(true);
}
