#pragma once
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/DropDown.h"
#include "engine/interface/InputField.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollList.h"

/// The game's own colours and ready-made elements: bold, chunky, with one accent for the thing to press.
/// Each makes a child of the given object, in the middle of it; place it by its Area.
namespace Widgets {
inline const Color Ink = Hex("#1b1030"), Cream = Hex("#fff6e2"), Night = Hex("#3a2b5c"), Dusk = Hex("#55427f");
inline const Color Accent = Hex("#ff9d1c"), AccentDark = Hex("#f2661b");
inline const Color Good = Hex("#3ddc6a"), Bad = Hex("#ff4a32"), Gold = Hex("#ffc62e"), Sky = Hex("#2fb4ff");

PlateStyle PanelPlate();
PlateStyle ButtonPlate(const Color& top, const Color& bottom);

Area& Box(Object& parent, const std::string& name, const Vec2& size);
Plate& Panel(Object& parent, const std::string& name, const Vec2& size);
Label& Write(Object& parent, std::string text, float size = 48, const Color& color = Cream);
/// The portrait of a model.
Image& Picture(Object& parent, const std::string& model, const Vec2& size);
/// The accented button is the thing to press; a screen has one.
Button& Press(Object& parent, std::string text, bool accented = false, const Vec2& size = {420, 130});
Toggle& Switch(Object& parent, const Vec2& size = {150, 80});
Slider& Bar(Object& parent, const Vec2& size = {520, 56});
InputField& Field(Object& parent, std::string hint, const Vec2& size = {520, 100});
DropDown& Select(Object& parent, std::vector<std::string> choices, const Vec2& size = {520, 100});
/// A masked window with a column of elements that scrolls.
ScrollList& List(Object& parent, const Vec2& size = {600, 600}, bool horizontal = false);
Button& Choice(Object& parent, std::string text, bool chosen);
/// Darkens everything so far and catches its touches; a press on it calls.
Area& Cover(Object& canvas, Callback<void()> onPress, float darkness = 0.35f);
}  // namespace Widgets
