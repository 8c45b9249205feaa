#include "game/ui/home/ExperienceBar.h"

#include "engine/interface/Widgets.h"
#include "game/save/PlayerProgressionManager.h"
#include "game/ui/parts/Sparkles.h"

namespace {
constexpr Vec2 Size{640, 110};
constexpr float TrackHeight = 70, BadgeLip = 10;

Plate& AddTrack(Object& bar) {
    Plate& track = Widgets::Panel(bar, "Track", {Size.x - Size.y / 2, TrackHeight});
    track.Get<Area>()->Hang({1, 0.5f}, Vec2(0), track.Get<Area>()->size);
    track.style = {Widgets::Night, Widgets::Ink, Widgets::Ink, 8, TrackHeight / 2};
    return track;
}

Plate& AddFill(Object& track) {
    Plate& fill = Widgets::Panel(track, "Fill", Vec2(0));
    fill.Get<Area>()->Fill(8);
    fill.style = {Hex("#8fe0ff"), Widgets::Sky, Color(0), 0, TrackHeight / 2};
    return fill;
}

Label& AddBadge(Object& bar) {
    Plate& badge = Widgets::Panel(bar, "Badge", Vec2(Size.y));
    badge.Get<Area>()->Hang({0, 0.5f}, Vec2(0), Vec2(Size.y));
    badge.style = {Widgets::Gold, Widgets::Accent, Widgets::Ink, 9, Size.y / 2, BadgeLip};
    Label& level = Widgets::Write(badge.object, "", 64);
    level.Get<Area>()->Fill(0, BadgeLip, 0, 0);
    return level;
}
}  // namespace

Object& CreateExperienceBar(Object& parent) {
    Object& bar = Widgets::Box(parent, "ExperienceBar", Size).object;
    PlayerProgressionManager* account = PlayerProgressionManager::Instance();
    if (!account) return bar;
    Plate& track = AddTrack(bar);
    account->expFillBar = AddFill(track.object);
    account->expPercentage = Widgets::Write(track.object, "", 43);
    account->playerLevel_Txt = AddBadge(bar);
    account->expCollected_ParticleIMG = AddSparkles(bar, "experience", {0.1f, 0.5f});
    account->goldCollected_ParticleIMG = AddSparkles(bar, "gold", {0.4f, 0.5f});
    account->diamondCollected_ParticleIMG = AddSparkles(bar, "diamond", {0.75f, 0.5f});
    account->ResetProgressionSnapshot();
    return bar;
}
