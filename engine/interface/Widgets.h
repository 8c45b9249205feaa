#pragma once
#include "engine/interface/Arrange.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/DropDown.h"
#include "engine/interface/Fold.h"
#include "engine/interface/Gauge.h"
#include "engine/interface/HoldButton.h"
#include "engine/interface/InputField.h"
#include "engine/interface/Label.h"
#include "engine/interface/ModelView.h"
#include "engine/interface/ScrollList.h"

/// Two shades of one colour: where it is lit, and where it is deep.
struct Shades {
    Color light, deep;
};

/// The game's own colours and ready-made elements: bold, chunky, with one accent for the thing to press.
/// Each makes a child of the given object. With a size alone it lies in the middle; a Place hangs it anywhere:
/// Widgets::Panel(bar, "Badge", {.hangs = Left, .size = Vec2(110)})
namespace Widgets {
inline const Color Ink = Hex("#1b1030"), Cream = Hex("#fff6e2"), Night = Hex("#3a2b5c"), Dusk = Hex("#55427f");
inline const Color Accent = Hex("#ff9d1c"), AccentDark = Hex("#f2661b");
inline const Color Good = Hex("#3ddc6a"), Bad = Hex("#ff4a32"), Gold = Hex("#ffc62e"), Sky = Hex("#2fb4ff");

/// What buttons and stickers are made of. A screen has one button in `Main`: the thing to press.
inline const Shades Main{Accent, AccentDark}, Quiet{Hex("#8a74bd"), Hex("#6d57a3")}, Paper{Cream, Hex("#ffe0ae")};
inline const Shades Golden{Hex("#ffe27a"), Accent}, Alarm{Hex("#ff6a6a"), Hex("#d0184a")};

// Plates by what they are for
PlateStyle PanelPlate();                        // what things lie on
PlateStyle ButtonPlate(const Shades& colors);   // stands out, to be pressed
PlateStyle StickerPlate(const Shades& colors);  // small and thin
PlateStyle PagePlate();                         // bright, for dark print
PlateStyle WellPlate(float round = 36);         // dark and sunk: numbers, gauges, empty places
PlateStyle BarePlate(const Color& top, const Color& bottom, float round = 0);  // colour alone

// The simplest elements
Area& Box(Object& parent, const std::string& name, const Vec2& size);
Area& Box(Object& parent, const std::string& name, const Place& place);
/// Lines up what is put into it, to the right, or stacks it downwards.
Object& LineUp(Object& parent, const std::string& name, const Place& place, float gap = 20);
Object& Stack(Object& parent, const std::string& name, const Place& place, float gap = 20);
Plate& Panel(Object& parent, const std::string& name, const Vec2& size);
Plate& Panel(Object& parent, const std::string& name, const Place& place);
/// Centred over the whole parent; or in a place, and towards the edge that it hangs from.
Label& Write(Object& parent, std::string_view text, float size = 48, const Color& color = Cream);
Label& Write(Object& parent, std::string_view text, float size, const Place& place, const Color& color = Cream);
/// Without edge, for bright pages.
Label& Print(Object& parent, std::string_view text, float size, const Place& place);
/// Large words on an arch, golden unless told otherwise.
Label& Headline(Object& parent, std::string_view text, float size, const Place& place, const Shades& colors = Golden);

// Pictures
/// The portrait of a model.
Image& Picture(Object& parent, const std::string& model, const Vec2& size);
Image& Picture(Object& parent, const std::string& model, const Place& place);
/// A model as in its portrait, but alive, and sharp at any size.
ModelView& Live(Object& parent, const std::string& model, const Place& place);
Sign& Draw(Object& parent, SignShape shape, const Place& place, const Color& color = Cream);
/// Beams that turn slowly behind something precious.
Image& Shine(Object& parent, const Color& color, const Place& place, float beams = 9);
/// A round badge out of which the head of a model looks.
Object& Badge(Object& parent, const std::string& model, const Place& place, const Shades& colors = Quiet);
/// A number, with the thing that it counts at its left end, if that has a model.
Label& Counter(Object& parent, const std::string& model, std::string_view number, const Place& place);
/// How much of something is there. Something else may cover its left end.
Gauge& Meter(Object& parent, const std::string& name, const Place& place, const Color& color, float covered = 0);
/// A ring that runs out around a number.
Dial& Countdown(Object& parent, const Place& place, const Color& color = Bad);
/// A word stuck on a corner slantwise.
Plate& Sticker(Object& parent, std::string_view word, const Shades& colors = Alarm, const Vec3& corner = Up + Left);

// To be pressed, switched, dragged and filled in
Button& Press(Object& parent, std::string_view text, const Shades& colors = Quiet, const Vec2& size = {420, 130});
Button& Press(Object& parent, std::string_view text, const Shades& colors, const Place& place);
/// Has to be held until it is full, and then plays a feedback.
HoldButton& Hold(Object& parent, std::string_view text, const Shades& colors, const Place& place,
                 std::string feedback = "");
Toggle& Switch(Object& parent, const Vec2& size = {150, 80});
Slider& Bar(Object& parent, const Vec2& size = {520, 56});
InputField& Field(Object& parent, std::string hint, const Vec2& size = {520, 100});
DropDown& Select(Object& parent, std::vector<std::string> choices, const Vec2& size = {520, 100});
/// A masked window with a column of elements that scrolls.
ScrollList& List(Object& parent, const Vec2& size = {600, 600}, bool horizontal = false);
Button& Choice(Object& parent, std::string_view text, bool chosen);

// Whole screens
/// Where no notch or system bar covers anything.
Object& Safe(Object& canvas);
/// Two pages that fold with the window.
Fold& Pages(Object& parent, const Place& place);
/// A new menu, switched off, with two pages that fold; fingers, keys and gamepad press its buttons.
Fold& Menu(const std::string& name, int order = 0);
/// Darkens everything behind a canvas and catches its touches; a press on it calls.
Area& Cover(Object& canvas, Callback<void()> onPress, float darkness = 0.35f);
}  // namespace Widgets
