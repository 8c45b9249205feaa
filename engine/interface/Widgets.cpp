#include "engine/interface/Widgets.h"

#include "engine/interface/Arrange.h"
#include "engine/picture/Portrait.h"

PlateStyle Widgets::PanelPlate() {
    PlateStyle style;
    style.top = Dusk;
    style.bottom = Night;
    style.edge = Ink;
    style.edgeWidth = 9;
    style.round = 44;
    style.shadow = 14;
    return style;
}

PlateStyle Widgets::ButtonPlate(const Color& top, const Color& bottom) {
    PlateStyle style;
    style.top = top;
    style.bottom = bottom;
    style.edge = Ink;
    style.edgeWidth = 8;
    style.round = 36;
    style.lip = 14;
    return style;
}

Area& Widgets::Box(Object& parent, const std::string& name, const Vec2& size) {
    Area& area = parent.CreateChild(name).Add<Area>();
    area.size = size;
    return area;
}

Plate& Widgets::Panel(Object& parent, const std::string& name, const Vec2& size) {
    Plate& plate = Box(parent, name, size).object.Add<Plate>();
    plate.style = PanelPlate();
    return plate;
}

Label& Widgets::Write(Object& parent, std::string text, float size, const Color& color) {
    Area& area = Box(parent, "Text", Vec2(0));
    area.Fill();
    Label& label = area.object.Add<Label>();
    label.style.size = size;
    label.style.minSize = size * 0.5f;
    label.style.top = label.style.bottom = color;
    label.SetText(std::move(text));
    return label;
}

Image& Widgets::Picture(Object& parent, const std::string& model, const Vec2& size) {
    Image& image = Box(parent, model, size).object.Add<Image>();
    image.texture = Portrait::Of(model);
    image.catchesTouches = false;
    return image;
}

Button& Widgets::Press(Object& parent, std::string text, bool accented, const Vec2& size) {
    Plate& plate = Panel(parent, text, size);
    plate.style = accented ? ButtonPlate(Accent, AccentDark) : ButtonPlate(Hex("#8a74bd"), Hex("#6d57a3"));
    Label& label = Write(plate.object, std::move(text), size.y * 0.42f);
    label.Get<Area>()->Fill(28, 26, 28, 14);
    return plate.object.Add<Button>();
}

Toggle& Widgets::Switch(Object& parent, const Vec2& size) {
    Plate& plate = Panel(parent, "Switch", size);
    plate.style.round = size.y / 2;
    plate.style.shadow = 0;
    const Vec2 knob = Vec2(size.y - 20);
    auto addKnob = [&](float side, const Color& track, const Color& color) -> Object& {
        Plate& under = Panel(plate.object, "Track", size);
        under.style = plate.style;
        under.style.top = under.style.bottom = track;
        Plate& dot = Panel(under.object, "Knob", knob);
        dot.style = {color, color, Ink, 7, knob.y / 2};
        dot.Get<Area>()->Hang({side, 0.5f}, {side > 0 ? -10 : 10, 0}, knob);
        return under.object;
    };
    addKnob(0, Night, Hex("#a79bc4"));
    Toggle& toggle = plate.object.Add<Toggle>();
    toggle.mark = addKnob(1, Good, Cream);
    toggle.Set(false);
    return toggle;
}

Slider& Widgets::Bar(Object& parent, const Vec2& size) {
    Plate& track = Panel(parent, "Bar", size);
    track.style = {Night, Night, Ink, 7, size.y / 2};
    Slider& slider = track.object.Add<Slider>();
    Plate& bar = Panel(track.object, "Fill", Vec2(0));
    bar.Get<Area>()->Fill(7);
    bar.style = {Hex("#ffc65c"), Accent, Color(0), 0, size.y / 2};
    slider.bar = bar;
    Plate& knob = Panel(track.object, "Knob", Vec2(size.y * 1.5f));
    knob.style = {Cream, Hex("#ffdca8"), Ink, 8, size.y};
    slider.knob = knob.object;
    slider.Set(0, false);
    return slider;
}

InputField& Widgets::Field(Object& parent, std::string hint, const Vec2& size) {
    Plate& plate = Panel(parent, "Field", size);
    plate.style = {Ink, Night, Ink, 7, 28};
    InputField& field = plate.object.Add<InputField>();
    Label& label = Write(plate.object, "", size.y * 0.45f);
    label.Get<Area>()->Fill(30, 8, 30, 8);
    label.style.align = {0, 0.5f};
    label.style.wraps = label.style.hasTags = false;
    field.label = label;
    field.hint = std::move(hint);
    return field;
}

DropDown& Widgets::Select(Object& parent, std::vector<std::string> choices, const Vec2& size) {
    Plate& plate = Panel(parent, "Select", size);
    plate.style = ButtonPlate(Hex("#8a74bd"), Hex("#6d57a3"));
    Label& label = Write(plate.object, "", size.y * 0.42f);
    label.Get<Area>()->Fill(30, 20, 80, 8);
    label.style.align = {0, 0.5f};
    Label& arrow = Write(plate.object, "v", size.y * 0.42f, Gold);
    arrow.Get<Area>()->Fill(size.x - 90, 20, 10, 8);
    DropDown& select = plate.object.Add<DropDown>();
    select.label = label;
    select.choices = std::move(choices);
    select.Choose(0, false);
    return select;
}

ScrollList& Widgets::List(Object& parent, const Vec2& size, bool horizontal) {
    Plate& window = Panel(parent, "List", size);
    window.style = {Night, Ink, Ink, 7, 28};
    window.object.Add<Mask>().margin = -8;
    ScrollList& list = window.object.Add<ScrollList>();
    list.horizontal = horizontal;
    list.vertical = !horizontal;
    Area& content = Box(window.object, "Content", size);
    content.Hang({0, 1}, Vec2(0), size);
    (horizontal ? content.anchorMin.y : content.anchorMax.x) = horizontal ? 0 : 1;  // as wide as its window
    (horizontal ? content.size.y : content.size.x) = 0;
    Row& row = content.object.Add<Row>();
    row.vertical = !horizontal;
    row.gap = 0;
    FitContent& fit = content.object.Add<FitContent>();
    fit.width = horizontal;
    fit.height = !horizontal;
    list.content = content;
    return list;
}

Button& Widgets::Choice(Object& parent, std::string text, bool chosen) {
    Button& button = Press(parent, std::move(text), chosen, {500, 100});
    button.Get<Plate>()->style.round = 20;
    return button;
}

Area& Widgets::Cover(Object& canvas, Callback<void()> onPress, float darkness) {
    Plate& plate = Panel(canvas, "Cover", Vec2(0));
    plate.Get<Area>()->Fill(-40);
    plate.style = {Color(0.05f, 0.02f, 0.1f, darkness), Color(0.05f, 0.02f, 0.1f, darkness), Color(0), 0, 0};
    Button& button = plate.object.Add<Button>();
    button.onClick = std::move(onPress);
    button.takesFocus = false;
    return *plate.Get<Area>();
}
