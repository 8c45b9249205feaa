#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/core/Text.h"
#include "engine/interface/Arrange.h"
#include "engine/interface/ModelView.h"
#include "engine/interface/Widgets.h"
#include "engine/picture/Portrait.h"
#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "game/core/ModelNames.h"
#include "game/save/PlayerProgressionManager.h"
#include "game/save/Progress.h"
#include "game/save/SaveGameClass.h"
#include "game/ui/home/ExperienceBar.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

namespace {
constexpr float Width = 1000;  // of the page

/// A block of the page; they lie below each other.
Object& Section(Object& page, const std::string& name, float height) {
    return Widgets::Box(page, name, {Width, height}).object;
}

Object& Line(Object& parent, const std::string& name, const Vec2& size, bool vertical = false) {
    Object& line = Widgets::Box(parent, name, size).object;
    Row& row = line.Add<Row>();
    row.vertical = vertical;
    row.gap = 20;
    return line;
}

void AddCounter(Object& header, const std::string& text) {
    Plate& plate = Widgets::Panel(header, "Counter", {260, 80});
    plate.style = {Widgets::Ink, Widgets::Night, Widgets::Ink, 7, 40};
    Widgets::Write(plate.object, text, 44);
}

/// Metal with a rivet in each corner, as pixels: nine slices keep the rivets round.
TexturePointer RivetedFrame() {
    constexpr int Side = 128, Edge = 24;
    Texture texture{.width = Side, .height = Side};
    for (int i = 0; i < Side * Side; i++) {
        const Vec2 place(float(i % Side) + 0.5f, float(i / Side) + 0.5f);
        const Vec2 fromEdge = glm::min(place, float(Side) - place);
        const float inside = std::min(fromEdge.x, fromEdge.y), toRivet = Length(fromEdge - (Edge / 2.0f + 5));
        Color color = inside < Edge ? Hex("#ffb83a") : Hex("#fff1d0");
        if (inside < 8 || std::abs(inside - Edge) < 4 || toRivet < 12) color = Widgets::Ink;
        if (toRivet < 7) color = Widgets::Cream;
        for (int channel = 0; channel < 4; channel++) texture.pixels.push_back(uint8_t(color[channel] * 255));
    }
    return std::make_shared<const Texture>(std::move(texture));
}

/// Lets its letters come one by one, each with a little hop, and begins again.
class Teller : public Component {
public:
    void OnUpdate() override {
        constexpr float LettersPerSecond = 24, HopTime = 0.25f, HopHeight = 22, Rest = 3;
        Label& label = *Get<Label>();
        const int count = label.LetterCount();
        const float now = std::fmod(float(Time::Real()), float(count) / LettersPerSecond + Rest);
        label.visibleLetters = int(now * LettersPerSecond);
        label.poses.resize(size_t(count));
        for (int i = 0; i < count; i++) {
            const float age = Clamp01((now - float(i) / LettersPerSecond) / HopTime);
            label.poses[size_t(i)].offset.y = std::sin(age * Pi) * HopHeight;
        }
    }
};

/// Takes a weapon that is dropped on it.
class WeaponSlot : public Component, public DropTaker {
public:
    void OnDrop(Object& card) override {
        for (Object* child : object.Children()) child->Destroy();
        Widgets::Picture(object, card.name, {130, 130});
    }
};

/// Can be dragged up out of its list; what follows the finger is a copy.
class WeaponCard : public Component, public DragTaker {
public:
    bool TakesDrags(const Vec2& way) const override { return way.y > std::abs(way.x); }
    void OnDragBegin(const PointerEvent& pointer) override {
        Canvas& canvas = *Get<Area>()->GetCanvas();
        copy = Widgets::Picture(canvas.object, object.name, {200, 200}).object;
        OnDrag(pointer);
    }
    void OnDrag(const PointerEvent& pointer) override {
        copy->Get<Area>()->position = Get<Area>()->GetCanvas()->FromPixel(pointer.place);
    }
    void OnDragEnd(const PointerEvent&) override { copy->Destroy(); }

private:
    Ref<Object> copy;
};

void AddHero(Object& parent) {
    Plate& window = Widgets::Panel(parent, "Hero", {400, 560});
    window.style.top = Hex("#8fd6ff");
    window.style.bottom = Hex("#4a63c8");
    Area& area = Widgets::Box(window.object, "View", Vec2(0)).Fill(8);
    ModelView& view = area.object.Add<ModelView>();
    view.from = {0, 1.5f, 6};
    view.towards = {0, 0.95f, 0};
    Object& hero = Scenery::Put("hero", Zero, 20).object;
    for (const char* hand : {"handL", "handR"}) hero.Get<Animator>()->Attach(Scenery::Put("pistol", Zero).object, hand);
    view.Show(hero);
}

void AddSettings(Object& parent) {
    Object& column = Line(parent, "Settings", {570, 560}, true);
    Widgets::Field(column, "Your name", {570, 92});
    Widgets::Select(column, {"Easy", "Normal", "Shambles"}, {570, 100});
    Object& switches = Line(column, "Switches", {570, 80});
    for (const char* name : {"Music", "Shake"}) {
        Widgets::Write(Widgets::Box(switches, name, {124, 80}).object, name, 38);
        Widgets::Switch(switches, {130, 74}).Set(true);
    }
    Widgets::Bar(column, {520, 52}).Set(0.65f);
    Object& slots = Line(column, "Slots", {570, 150});
    for (int i = 0; i < 3; i++) {
        Plate& slot = Widgets::Panel(slots, "Slot", {160, 150});
        slot.style = {Widgets::Ink, Widgets::Night, Widgets::Ink, 8, 30};
        Widgets::Write(slot.object, "+", 80, Hex("#8a74bd"));
        slot.object.Add<WeaponSlot>();
    }
}

void AddSpeech(Object& section) {
    Image& frame = section.Add<Image>();
    frame.texture = RivetedFrame();
    frame.slices = Vec4(34);
    Label& label = Widgets::Write(section,
                                  "Drag a weapon <color=#e0401c>up</color>, <b>hero</b>!\\n"
                                  "<i>Đường phố đầy xác sống</i> <sprite=melee_zombie_green>",
                                  42, Widgets::Ink);
    label.style.edgeWidth = 0;
    label.object.Add<Teller>();
}

void AddWeapons(Object& section) {
    ScrollList& list = Widgets::List(section, {Width, 200}, true);
    for (const char* weapon : {"pistol", "shotgun", "axe", "bow", "blaster", "rocket", "sword", "lightning", "fist"}) {
        Button& card = Widgets::Press(list.content->object, "", Widgets::Quiet, {180, 184});
        card.object.name = weapon;
        card.object.Add<WeaponCard>();
        Image& picture = Widgets::Picture(card.object, weapon, {150, 150});
        picture.Get<Area>()->position.y = 8;
        picture.material.shader = "glint";
    }
}

void AddSkills(Object& parent) {
    Object& grid = Widgets::Box(parent, "Skills", {440, 400}).object;
    grid.Add<Grid>().cell = {136, 122};
    float waits = 0;
    for (const char* skill : {"bomb", "magnet", "heal", "star", "time_stop", "super_weapon", "bee", "molotov", "gem"}) {
        Plate& cell = Widgets::Panel(grid, skill, {136, 122});
        cell.style = Widgets::ButtonPlate({Hex("#5fd0ff"), Hex("#2f7fe0")});
        Widgets::Picture(cell.object, skill, {92, 92}).Get<Area>()->position.y = 7;
        Area& clock = Widgets::Box(cell.object, "Clock", Vec2(0)).Fill(8, 22, 8, 8);
        Image& shade = clock.object.Add<Image>();
        shade.color = {0.08f, 0.03f, 0.16f, 0.75f};
        shade.round = 20;
        shade.filling = Image::Filling::Clock;
        shade.fill = waits;
        waits = waits > 0.6f ? 0 : waits + 0.22f;
    }
}

void AddFooter(Object& footer) {
    Label& count = Widgets::Write(Widgets::Box(footer, "Count", {130, 150}).object, "0", 90, Widgets::Gold);
    Widgets::Press(footer, "Battle!", Widgets::Main, {500, 150}).onClick = [&count] {
        count.SetText(Text(*ParseWhole(count.GetText()) + 1));
    };
    Widgets::Press(footer, "Later", Widgets::Quiet, {290, 150}).interactable = false;
}

void AddPage(Object& parent) {
    Object& page = Line(parent, "Page", {Width, 1760}, true);
    Object& header = Line(page, "Header", {Width, 100});
    Label& title = Widgets::Write(Widgets::Box(header, "Title", {420, 100}).object, "Armoury", 84, Widgets::Gold);
    title.style.bottom = Widgets::Accent;
    AddCounter(header, "<size=120%><sprite=coin></size> 12480");
    AddCounter(header, "<size=120%><sprite=gem></size> 36");

    Object& hero = Line(page, "Hero and settings", {Width, 560});
    AddHero(hero);
    AddSettings(hero);
    AddSpeech(Section(page, "Speech", 176));
    AddWeapons(Section(page, "Weapons", 200));

    Object& lists = Line(page, "Lists", {Width, 400});
    ScrollList& chapters = Widgets::List(lists, {520, 400});
    for (int i = 1; i <= 12; i++) Widgets::Choice(chapters.content->object, Text("Chapter ", i), i == 3);
    AddSkills(lists);
    AddFooter(Line(page, "Footer", {Width, 150}));
}

/// A walker with a health bar that stands over his head.
void AddWalker(const Vec3& place, float health) {
    Object& walker = Scenery::Put("melee_zombie_green", place, 180).object;
    Canvas& canvas = Canvas::Create("Health");
    canvas.inWorld = true;
    canvas.Get<Area>()->size = {130, 26};
    canvas.object.SetParent(&walker, false);
    canvas.transform.SetLocalPosition({0, 2.1f, 0});
    Plate& back = Widgets::Panel(canvas.object, "Back", {130, 26});
    back.style = {Widgets::Night, Widgets::Ink, Widgets::Ink, 5, 13};
    Plate& bar = Widgets::Panel(canvas.object, "Bar", {120, 16});
    bar.style = {Hex("#ff8a6a"), Widgets::Bad, Color(0), 0, 8};
    bar.fill = health;
    canvas.object.SetActive(true);
}
}  // namespace

STAGE(widgets, "every element of the interface on one page") {
    Scenery::LayFloor();
    Camera& camera = Camera::CreateMain();
    camera.transform.SetPose(Euler(57, 0, 0) * Forward * -16.0f, Euler(57, 0, 0));
    for (int i = 0; i < 24; i++) {
        const float side = i % 2 ? 1 : -1;
        AddWalker({side * (4.2f + float(i / 2 % 3) * 1.9f), 0, float(i / 6) * 2.4f - 3.6f}, float(i % 7 + 1) / 7);
    }

    Canvas& canvas = Canvas::Create("Widgets");
    canvas.takesKeys = true;
    Plate& panel = Widgets::Panel(canvas.object, "Panel", {1070, 0});
    panel.Get<Area>()->anchorMin.y = 0;
    panel.Get<Area>()->anchorMax.y = 1;
    Area& safe = Widgets::Box(canvas.object, "Safe", Vec2(0));
    safe.object.Add<SafeArea>();
    AddPage(safe.object);
    canvas.object.SetActive(true);
}

namespace {
/// A card that shows its other side when it is pressed.
void AddFlippingCard(Object& parent) {
    Button& card = Widgets::Box(parent, "Card", {260, 360}).object.Add<Button>();
    for (const bool isBack : {false, true}) {
        Plate& face = Widgets::Panel(card.object, isBack ? "Back" : "Face", {.within = Vec4(0)});
        face.style = Widgets::ButtonPlate(isBack ? Widgets::Golden : Widgets::Main);
        face.object.Add<Group>().hasNoBack = true;
        face.transform.SetLocalRotation(Euler(0, isBack ? 180 : 0, 0));
        Widgets::Picture(face.object, isBack ? "star" : "chest", Vec2(220));
        Widgets::Write(face.object, isBack ? "Back" : "Front", 56, {.hangs = Down, .at = {0, 20}, .size = {240, 0}});
    }
    card.onClick = [&card] { Tween::TurnBy(card.transform, {0, 180, 0}, 0.6f).SetEase(Ease::InOutQuad); };
    Tween::TurnBy(card.transform, {0, 360, 0}, 4).SetLoops(Tween::Endless);
}

void AddSigns(Object& parent) {
    for (int i = 0; i <= int(SignShape::Gear); i++) {
        Widgets::Draw(parent, SignShape(i), {.size = Vec2(130)}, i % 2 ? Widgets::Gold : Widgets::Cream);
    }
}

/// From nothing to everything: the smallest shares show their true width.
void AddMeters(Object& parent) {
    for (const float share : {0.02f, 0.09f, 0.5f, 1.0f}) {
        Gauge& gauge = Widgets::Meter(parent, "Meter", {.size = {460, 74}}, Widgets::Good);
        gauge.Reset(std::min(share * 1.6f, 1.0f));
        gauge.Set(share);
        Widgets::Write(gauge.object, Text(std::lround(share * 100), " %"), 46);
    }
}
}  // namespace

STAGE(parts, "signs, badges, stickers, meters, and a card that flips: what screens are put together from") {
    Camera::CreateMain();
    Fold& menu = Widgets::Menu("Parts");
    Object& first = Widgets::Stack(*menu.first, "First", {.within = Vec4(20)});
    AddSigns(Widgets::LineUp(first, "Signs", {.size = {920, 140}}));
    Object& badges = Widgets::LineUp(first, "Badges", {.size = {920, 220}}, 34);
    for (const char* head : {"hero", "melee_zombie_green", "elite", "melee_giant_purple"}) {
        Widgets::Badge(badges, head, {.size = Vec2(180)});
    }
    Object& cards = Widgets::LineUp(first, "Cards", {.size = {920, 400}}, 60);
    AddFlippingCard(cards);
    AddFlippingCard(cards);
    Plate& window = Widgets::Panel(cards, "Window", Vec2(320));
    Widgets::Live(window.object, "axe", {.within = Vec4(9)}).round = window.style.round - 9;

    Object& second = Widgets::Stack(*menu.second, "Second", {.within = Vec4(20)});
    AddMeters(second);
    Object& buttons = Widgets::LineUp(second, "Buttons", {.size = {920, 170}});
    Widgets::Sticker(Widgets::Press(buttons, "<sign=film> Free", Widgets::Golden).object, "NEW");
    Widgets::Sticker(Widgets::Press(buttons, "<sign=padlock> 10").object, "!", Widgets::Alarm, Up + Right);
    Widgets::Counter(second, "gem", "136", {.size = {260, 96}});
    Widgets::Headline(second, "HEADLINE", 130, {.size = {900, 200}});
    menu.GetCanvas().object.SetActive(true);
}

STAGE(experience, "the home screen's bar after a run that brought three levels") {
    Camera::CreateMain();
    CreateProgress().SetActive(true);
    Canvas& canvas = Canvas::Create("Home");
    CreateExperienceBar(canvas.object);
    canvas.object.SetActive(true);
    Saved().currentPlayerEXP = 330;
    PlayerProgressionManager::Instance()->CalculateAndConvertEXPToPlayerLevel();
}

STAGE(portraits, "the picture of each model, as buttons and cards show it") {
    Camera::CreateMain();
    Canvas& canvas = Canvas::Create("Portraits");
    Grid& grid = canvas.object.Add<Grid>();
    grid.cell = {150, 150};
    grid.gap = {12, 12};
    for (const ModelNames::Entry& entry : ModelNames::List()) {
        const std::string& first = entry.models.front();
        Plate& card = Widgets::Panel(canvas.object, first, grid.cell);
        Area& area = Widgets::Box(card.object, "Portrait", Vec2(0));
        area.Fill(8);
        area.object.Add<Image>().texture = Portrait::Of(first);
    }
    canvas.object.SetActive(true);
}
