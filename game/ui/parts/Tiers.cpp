#include "game/ui/parts/Tiers.h"

#include <algorithm>

const Shades& Tiers::Of(int tier) {
    static const Shades Colors[] = {{Hex("#8cf06e"), Hex("#1fa650")},
                                    {Hex("#6fd6ff"), Hex("#2468e8")},
                                    {Hex("#e29bff"), Hex("#8a35e0")},
                                    {Hex("#ffd05a"), Hex("#f0701a")},
                                    {Hex("#ff4a3a"), Hex("#8a0c2a")}};
    return Colors[std::clamp(tier, 0, Evolved)];
}

Plate& Tiers::Board(Object& parent, const std::string& name, int tier, const Place& place) {
    constexpr float Frame = 15, Roundness = 0.15f;  // in shares of the width
    Plate& board = Widgets::Panel(parent, name, place);
    board.style = Widgets::ButtonPlate(Of(tier));
    board.style.round = std::clamp(board.Get<Area>()->Extent().x * Roundness, 28.0f, 80.0f);
    board.style.shadow = 16;
    if (tier < Evolved) return board;
    board.style.top = Widgets::Golden.light;
    board.style.bottom = Widgets::Golden.deep;
    const float below = Frame + board.style.lip;
    Plate& inside = Widgets::Panel(board.object, "Inside", {.within = Vec4(Frame, below, Frame, Frame)});
    inside.style = {Of(tier).light, Of(tier).deep, Widgets::Ink, 5, board.style.round - Frame + 3};
    return board;
}

Button& Tiers::Slot(Object& parent, const std::string& model, int tier, const Place& place, int count) {
    Plate& board = Board(parent, model, tier, place);
    const float size = place.size.y;
    Widgets::Picture(board.object, model, {.at = {0, board.style.lip / 2}, .size = Vec2(size * 1.3f - 56)});
    if (count > 1) Widgets::Write(board.object, Text("×", count), 44, {.hangs = Down + Right, .at = {2, 4}});
    return board.object.Add<Button>();
}
