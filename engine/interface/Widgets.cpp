#include "engine/interface/Widgets.h"

#include <cmath>

#include "engine/picture/Portrait.h"

namespace {
Vec2 AlignedTo(const Place& place) {
    return Vec2(place.hangs) * 0.5f + 0.5f;
}

/// Of a button: its plate and what it says.
Object& AddFace(Object& parent, std::string_view text, const Shades& colors, const Place& place) {
    Plate& plate = Widgets::Panel(parent, std::string(text), place);
    plate.style = Widgets::ButtonPlate(colors);
    if (!text.empty()) Widgets::Write(plate.object, text, place.size.y * 0.42f, {.within = Vec4(28, 26, 28, 14)});
    return plate.object;
}
}  // namespace

// ---- Plates

PlateStyle Widgets::PanelPlate() {
    return {.top = Dusk, .bottom = Night, .edge = Ink, .edgeWidth = 9, .round = 44, .shadow = 14};
}

PlateStyle Widgets::ButtonPlate(const Shades& colors) {
    return {.top = colors.light, .bottom = colors.deep, .edge = Ink, .edgeWidth = 8, .round = 36, .lip = 14};
}

PlateStyle Widgets::StickerPlate(const Shades& colors) {
    return {.top = colors.light, .bottom = colors.deep, .edge = Ink, .edgeWidth = 7, .round = 22, .shadow = 8};
}

PlateStyle Widgets::PagePlate() {
    return BarePlate(Paper.light, Paper.deep, 28);
}

PlateStyle Widgets::WellPlate(float round) {
    return {.top = Ink, .bottom = Night, .edge = Ink, .edgeWidth = 7, .round = round};
}

PlateStyle Widgets::BarePlate(const Color& top, const Color& bottom, float round) {
    return {.top = top, .bottom = bottom, .edge = Color(0), .edgeWidth = 0, .round = round};
}

// ---- The simplest elements

Area& Widgets::Box(Object& parent, const std::string& name, const Place& place) {
    return parent.CreateChild(name).Add<Area>().Put(place);
}

Area& Widgets::Box(Object& parent, const std::string& name, const Vec2& size) {
    return Box(parent, name, Place{.size = size});
}

Object& Widgets::LineUp(Object& parent, const std::string& name, const Place& place, float gap) {
    Object& line = Box(parent, name, place).object;
    line.Add<Row>().gap = gap;
    return line;
}

Object& Widgets::Stack(Object& parent, const std::string& name, const Place& place, float gap) {
    Object& column = LineUp(parent, name, place, gap);
    column.Get<Row>()->vertical = true;
    return column;
}

Plate& Widgets::Panel(Object& parent, const std::string& name, const Place& place) {
    Plate& plate = Box(parent, name, place).object.Add<Plate>();
    plate.style = PanelPlate();
    return plate;
}

Plate& Widgets::Panel(Object& parent, const std::string& name, const Vec2& size) {
    return Panel(parent, name, Place{.size = size});
}

Label& Widgets::Write(Object& parent, std::string_view text, float size, const Place& place, const Color& color) {
    constexpr float LineHeight = 1.25f;
    Place line = place;
    if (line.size.y == 0) line.size.y = size * LineHeight;
    Label& label = Box(parent, "Text", line).object.Add<Label>();
    label.style.size = size;
    label.style.align = AlignedTo(place);
    label.style.top = label.style.bottom = color;
    label.SetText(text);
    return label;
}

Label& Widgets::Write(Object& parent, std::string_view text, float size, const Color& color) {
    return Write(parent, text, size, Place{.within = Vec4(0)}, color);
}

Label& Widgets::Print(Object& parent, std::string_view text, float size, const Place& place) {
    Label& label = Write(parent, text, size, place, Ink);
    label.style.edgeWidth = 0;
    return label;
}

Label& Widgets::Headline(Object& parent, std::string_view text, float size, const Place& place, const Shades& colors) {
    constexpr float Spread = 0.2f, Arch = 0.22f;  // in shares of the size
    Label& label = Write(parent, text, size, place);
    label.style.top = Lerp(colors.light, Color(1), 0.5f);
    label.style.bottom = colors.deep;
    label.style.edgeWidth = 0.1f;  // a thicker one fills the letters
    label.style.weight = 0.035f;
    const int count = label.LetterCount();
    for (int i = 0; i < count; i++) {
        const float along = (float(i) + 0.5f) / float(count);
        label.poses.push_back({size * Vec2((along - 0.5f) * Spread, Arch * std::sin(Pi * along) - Arch / 2)});
    }
    return label;
}

// ---- Pictures

Image& Widgets::Picture(Object& parent, const std::string& model, const Place& place) {
    Image& image = Box(parent, model, place).object.Add<Image>();
    image.texture = Portrait::Of(model);
    return image;
}

Image& Widgets::Picture(Object& parent, const std::string& model, const Vec2& size) {
    return Picture(parent, model, Place{.size = size});
}

ModelView& Widgets::Live(Object& parent, const std::string& model, const Place& place) {
    ModelView& view = Box(parent, model, place).object.Add<ModelView>();
    view.ShowModel(model);
    return view;
}

Sign& Widgets::Draw(Object& parent, SignShape shape, const Place& place, const Color& color) {
    Sign& sign = Box(parent, "Sign", place).object.Add<Sign>();
    sign.shape = shape;
    sign.color = color;
    sign.edge = Ink;
    return sign;
}

Image& Widgets::Shine(Object& parent, const Color& color, const Place& place, float beams) {
    Image& rays = Box(parent, "Shine", place).object.Add<Image>();
    rays.color = color;
    rays.material.shader = "rays";
    rays.material.Set("_Beams", beams);
    return rays;
}

// The shoulders stay inside the badge, the hair reaches over its edge: so the picture comes in two parts.
Object& Widgets::Badge(Object& parent, const std::string& model, const Place& place, const Shades& colors) {
    constexpr float Larger = 1.35f, Above = Larger - 0.5f;  // than the badge's inside is the picture
    const float size = place.size.y, edge = 5 + size * 0.025f, lip = size * 0.05f, inside = size - 2 * edge;
    Plate& plate = Panel(parent, "Badge", place);
    plate.style = {colors.light, colors.deep, Ink, edge, size / 2, lip};
    const auto addPart = [&](const Vec2& shares, float height, const Vec4& part) -> Image& {
        Image& image =
            Box(plate.object, model, {.at = {0, lip / 2 + height}, .size = shares * inside}).object.Add<Image>();
        image.texture = Portrait::HeadOf(model);
        image.part = part;
        return image;
    };
    constexpr float Side = (1 - 1 / Larger) / 2;
    addPart(Vec2(1), 0, {Side, 0, 1 - Side, 1 / Larger}).round = inside / 2;
    addPart({Larger, Above}, Above * inside / 2, {0, 0.5f / Larger, 1, 1});
    return plate.object;
}

Label& Widgets::Counter(Object& parent, const std::string& model, std::string_view number, const Place& place) {
    const float height = place.size.y;
    Plate& plate = Panel(parent, model, place);
    plate.style = WellPlate(height / 2);
    const bool counts = !model.empty();
    if (counts) Picture(plate.object, model, {.hangs = Left, .at = {height * -0.2f, 0}, .size = Vec2(height * 1.25f)});
    const float left = height * (counts ? 0.95f : 0.25f);
    Label& label = Write(plate.object, number, height * 0.58f, {.within = Vec4(left, 4, height * 0.25f, 4)});
    label.style.minSize = std::min(Label::Smallest, label.style.size);
    return label;
}

Gauge& Widgets::Meter(Object& parent, const std::string& name, const Place& place, const Color& color, float covered) {
    constexpr float Edge = 7;
    const float height = place.size.y;
    Plate& track = Panel(parent, name, place);
    track.style = WellPlate(height / 2);
    const auto addFill = [&](const PlateStyle& style, const Vec4& margins) -> Plate& {
        Plate& fill = Panel(track.object, "Fill", {.within = Vec4(Edge) + Vec4(covered, 0, 0, 0) + margins});
        fill.style = style;
        return fill;
    };
    Gauge& gauge = track.object.Add<Gauge>();
    gauge.change = addFill(BarePlate(Gold, Gold, height), Vec4(0));
    gauge.fill = addFill(BarePlate(color, color, height), Vec4(0));
    gauge.gleam =
        addFill(BarePlate({1, 1, 1, 0.6f}, {1, 1, 1, 0.2f}, height), height * Vec4(0.12f, 0.46f, 0.12f, 0.06f));
    gauge.SetColor(color);
    gauge.Reset(1);
    return gauge;
}

Dial& Widgets::Countdown(Object& parent, const Place& place, const Color& color) {
    const float size = place.size.y, edge = size * 0.06f, width = size * 0.12f;
    Plate& plate = Panel(parent, "Countdown", place);
    plate.style = WellPlate(size / 2);
    Dial& dial = plate.object.Add<Dial>();
    Image& ring = Box(plate.object, "Ring", {.within = Vec4(edge)}).object.Add<Image>();
    ring.color = color;
    ring.round = size;
    ring.filling = Image::Filling::Clock;
    dial.ring = ring;
    Plate& middle = Panel(plate.object, "Middle", {.within = Vec4(edge + width)});
    middle.style = WellPlate(size);
    dial.number = Write(middle.object, "", size * 0.46f);
    return dial;
}

Plate& Widgets::Sticker(Object& parent, std::string_view word, const Shades& colors, const Vec3& corner) {
    constexpr float Size = 46, Height = 72, Margin = 24, Lean = 7;
    Plate& sticker = Panel(parent, "Sticker", Vec2(0));
    sticker.style = StickerPlate(colors);
    Label& label = Write(sticker.object, word, Size, {.within = Vec4(Margin, 4, Margin, 0)});
    const Vec2 size(label.Wish(0).x + 2 * Margin + 2, Height);
    sticker.Get<Area>()->Put({.hangs = corner, .at = {corner.x * 8, 26}, .size = size, .turn = -corner.x * Lean});
    return sticker;
}

// ---- To be pressed, switched, dragged and filled in

Button& Widgets::Press(Object& parent, std::string_view text, const Shades& colors, const Place& place) {
    return AddFace(parent, text, colors, place).Add<Button>();
}

HoldButton& Widgets::Hold(Object& parent, std::string_view text, const Shades& colors, const Place& place,
                          std::string feedback) {
    Object& face = AddFace(parent, text, colors, place);
    const PlateStyle& style = face.Get<Plate>()->style;
    const float edge = style.edgeWidth;
    Plate& fill = Panel(face, "Fill", {.within = Vec4(edge, edge + style.lip, edge, edge)});
    fill.style = BarePlate({1, 1, 1, 0.6f}, {1, 1, 1, 0.35f}, style.round - edge);
    fill.fill = 0;
    fill.object.SetSiblingIndex(0);  // below the words
    HoldButton& button = face.Add<HoldButton>(std::move(feedback));
    button.allFillImages = {fill};
    return button;
}

Button& Widgets::Press(Object& parent, std::string_view text, const Shades& colors, const Vec2& size) {
    return Press(parent, text, colors, Place{.size = size});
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
    plate.style = ButtonPlate(Quiet);
    Label& label = Write(plate.object, "", size.y * 0.42f);
    label.Get<Area>()->Fill(30, 20, 80, 8);
    label.style.align = {0, 0.5f};
    Draw(plate.object, SignShape::Arrow, {.hangs = Right, .at = {-24, 7}, .size = Vec2(size.y * 0.44f), .turn = -90},
         Gold);
    DropDown& select = plate.object.Add<DropDown>();
    select.label = label;
    select.choices = std::move(choices);
    select.Choose(0, false);
    return select;
}

ScrollList& Widgets::List(Object& parent, const Vec2& size, bool horizontal) {
    Plate& window = Panel(parent, "List", size);
    window.style = WellPlate(28);
    Mask& mask = window.object.Add<Mask>();
    mask.margin = -window.style.edgeWidth;
    mask.round = window.style.round + mask.margin;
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

Button& Widgets::Choice(Object& parent, std::string_view text, bool chosen) {
    Button& button = Press(parent, text, chosen ? Main : Quiet, {500, 100});
    button.Get<Plate>()->style.round = 20;
    return button;
}

// ---- Whole screens

Object& Widgets::Safe(Object& canvas) {
    Object& safe = Box(canvas, "Safe", {.within = Vec4(0)}).object;
    safe.Add<SafeArea>().Fit();
    return safe;
}

Fold& Widgets::Pages(Object& parent, const Place& place) {
    Fold& fold = Box(parent, "Pages", place).object.Add<Fold>();
    const auto addPart = [&](const char* name) { return &Box(fold.object, name, {.within = Vec4(0)}).object; };
    fold.first = addPart("First");
    fold.second = addPart("Second");
    fold.top = addPart("Top");
    fold.Arrange();
    return fold;
}

Fold& Widgets::Menu(const std::string& name, int order) {
    Canvas& canvas = Canvas::Create(name, order);
    canvas.turns = canvas.takesKeys = true;
    canvas.Fit();
    return Pages(Safe(canvas.object), {.within = Vec4(0)});
}

Area& Widgets::Cover(Object& canvas, Callback<void()> onPress, float darkness) {
    Plate& plate = Panel(canvas, "Cover", Vec2(0));
    plate.Get<Area>()->Fill(-40);
    plate.style = {Color(0.05f, 0.02f, 0.1f, darkness), Color(0.05f, 0.02f, 0.1f, darkness), Color(0), 0, 0};
    Button& button = plate.object.Add<Button>();
    button.onClick = std::move(onPress);
    button.takesFocus = false;
    plate.object.SetSiblingIndex(0);
    return *plate.Get<Area>();
}
