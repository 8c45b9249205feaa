#pragma once
#include <optional>

#include "engine/interface/Widgets.h"

class ChapterCard;
class PurseView;
enum class PanelType_UI;

/// The home screen as it is seen: the account above, the way into the fight below, and around it the doors to all other
/// screens. It is built once and decides nothing; UIManager leads.
class HomeScreen : public Component {
public:
    /// Sheets and cards open above this order.
    static constexpr int Highest = 8;
    /// What its frame takes of the screen, for pages that it lies around.
    static constexpr float StripHeight = 122, BarHeight = 182;

    Ref<Button> startBattle_Btn;
    Ref<PurseView> purse;
    Ref<ChapterCard> chapter;
    Callback<void(PanelType_UI)> onDoor;  // somebody wants to go there

    /// Switched off.
    static HomeScreen& Create();

    /// Whether its own part is seen, or only the frame that it shares with shop and power-ups.
    void Show(bool itself, bool frame);
    /// While something moves that leads elsewhere, nothing here can be pressed.
    void SetUsable(bool on);

    /// A door that leads nowhere yet isn't there; one that is locked shows only its padlock, but can be tried.
    void SetDoor(PanelType_UI leadsTo, bool isThere, bool isLocked);
    /// A red sticker on a door: something waits there. Empty: nothing does.
    void SetNews(PanelType_UI leadsTo, std::string_view news);
    /// Where notices send the icon of something new.
    Object* DoorTo(PanelType_UI leadsTo) const;
    /// Lifts the icon of the place that is open in the bar below.
    void MarkPlace(PanelType_UI open);

private:
    struct Door {
        PanelType_UI leadsTo;
        Ref<Object> place, way, padlock, news;
        Ref<Object> lit, name;  // of a place in the bar, while it is open
        Ref<Area> icon;
        float iconRests = 0;
    };
    std::vector<Door> doors;
    Ref<Object> page, frame;

    void ComeForward();
    Door* Find(PanelType_UI leadsTo);
    Object& AddPadlock(Object& place, PanelType_UI leadsTo, float size);
    void AddSideDoor(Object& parent, PanelType_UI leadsTo, const char* model, const char* name, float x);
    void AddNavigation(Object& canvas);
    void AddPlace(Object& bar, PanelType_UI leadsTo, const char* model, const char* name, float x);
};
