#include "benches/Measure.h"
#include "engine/World.h"
#include "engine/interface/Interface.h"
#include "engine/picture/Frame.h"
#include "game/Rooms.h"
#include "game/core/EventManager.h"
#include "game/ui/run/GamePlayUIHandler.h"

namespace {
/// The display alone, in a fight as hard as it gets: each frame the hero is hit, three enemies die, and an orb comes
/// in.
class BusyDisplay {
public:
    BusyDisplay() {
        Object& managers = Object::Create("Managers");
        Rooms::UI(managers);
        managers.SetActive(true);
        EventManager::TriggerEvent(EventName::OnWaveStart);
        for (int i = 0; i < 600; i++) Step();  // has shown everything once
    }
    void Step() {
        count++;
        EventManager::TriggerEventWithParam(EventName::onPlayerHealthChange, 100.0f - float(count % 50));
        for (int i = 0; i < 3; i++) EventManager::TriggerEvent(EventName::onEnemyDie);
        GamePlayUIHandler::UpdateEXPBar(float(count % 100), 100, count % 100 == 0);
        if (count % 60 == 0) GamePlayUIHandler::UpdateTimerUI(float(60 - count / 60 % 60));
        if (count % 300 == 0) GamePlayUIHandler::ActiveInComingElite_Message();
        world.Frame();
        frame.Clear();
        Interface::Paint(frame);
    }

private:
    World world;
    Frame frame;
    int count = 0;
};
}  // namespace

MEASURE(display_frame, "ms") {
    constexpr int Frames = 300;
    BusyDisplay display;
    return BestMilliseconds(10,
                            [&] {
                                for (int i = 0; i < Frames; i++) display.Step();
                            }) /
           Frames;
}

MEASURE(display_allocations, "in a second") {
    BusyDisplay display;
    const long before = Allocations();
    for (int i = 0; i < 60; i++) display.Step();
    return double(Allocations() - before);
}
