// All screens around a fight, on one walk.
#include "engine/input/Input.h"
#include "engine/interface/Interface.h"
#include "game/GameScene.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/home/WeaponSelectPanel.h"
#include "game/ui/run/ResultPanel.h"
#include "game/ui/run/ReviveOffer.h"
#include "tools/stages/Stage.h"

namespace {
/// Goes through run after run as somebody with a keyboard would, and looks at each screen for a while.
class Tour : public Component {
public:
    void OnStart() override { StartRoutine(Walk()); }

private:
    static constexpr float Look = 3;

    Routine Walk() {
        for (;;) {
            co_await StartRoutine(Fight());
            co_await StartRoutine(Lose());
            co_await StartRoutine(ChooseWeapon());
            co_await StartRoutine(Fight());
            EventManager::TriggerEvent(EventName::onBossDie);
            co_await StartRoutine(LeaveResult());
            co_await StartRoutine(ChooseWeapon());
        }
    }
    Routine Fight() {
        co_await Until([] { return ChapterController::Instance()->IsWaveRunning(); });
        co_await RealSeconds(Look);
        Tap("Escape");  // the pause, and on
        co_await RealSeconds(Look);
        Tap("Escape");
        co_await RealSeconds(Look);
    }
    Routine Lose() {
        auto& hero = *PlayerHealth::Instance();
        while (hero.isAlive) {
            hero.TakeDamage({.damage = 9999});
            co_await NextFrame();
        }
        co_await StartRoutine(Press(&ReviveOffer::noThanks_Btn));
        co_await StartRoutine(LeaveResult());
    }
    Routine LeaveResult() { co_await StartRoutine(Press(&ResultPanel::continue_Btn)); }
    Routine ChooseWeapon() {
        co_await StartRoutine(Press(&WeaponSelectPanel::weaponInfo_Btn));
        co_await RealSeconds(Look);
        Tap("Escape");
        co_await StartRoutine(Press(&WeaponSelectPanel::confirm_Btn));
    }

    /// As soon as its screen is there and has been looked at.
    template <class Panel>
    Routine Press(Ref<Button> Panel::*button) {
        co_await Until([this] { return object.scene.Find<Panel>() != nullptr; });
        co_await RealSeconds(Look);
        Interface::SetFocus(&(object.scene.Find<Panel>()->*button)->object);
        Tap("Return");
    }
    static void Tap(const char* key) {
        for (const bool isDown : {true, false}) Input::Key(key, isDown);
    }
};
}  // namespace

STAGE(framing, "a fight in full swing, to look at in windows of any shape; flat shows it without perspective") {
    constexpr int Wave = 8;
    constexpr float Height = 17;  // metres
    GameScene::BeginGame(world, Wave);
    const bool isFlat = !words.empty() && words[0] == "flat";
    if (isFlat) CameraInGameController::Instance()->default_Camera->orthographicHeight = Height;
    world.Simulate(7);
}

STAGE(screens,
      "pause, another life, defeat, the choice of a weapon and its card, victory: all screens around a fight") {
    GameScene::BeginGame(world);
    Object& tour = Object::Create("Tour");
    tour.Add<Tour>();
    tour.SetActive(true);
}
