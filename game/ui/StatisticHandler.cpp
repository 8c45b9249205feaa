#include "game/ui/StatisticHandler.h"

#include "engine/interface/Interface.h"
#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/ui/SoundController.h"
#include "game/ui/StillFight.h"

void StatisticHandler::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &StatisticHandler::Close});
}

void StatisticHandler::Show() {
    constexpr int AboveTheDisplay = 1;
    Fold& menu = Widgets::Menu("Pause", AboveTheDisplay);
    Canvas& canvas = menu.GetCanvas();
    statistic_Panel = canvas.object;
    Widgets::Cover(canvas.object, {}, 0.5f);
    canvas.object.Add<StillFight>();
    Widgets::Headline(*menu.first, "Paused", 190, {.size = {940, 260}});
    Button& resume = Widgets::Press(*menu.second, "Resume", Widgets::Main, Vec2(520, 190));
    resume.onClick = [this] { Resume(); };
    canvas.onBack = [this] { Resume(); };
    canvas.object.SetActive(true);
    Interface::SetFocus(&resume.object);
}

void StatisticHandler::Resume() {
    if (!statistic_Panel) return;
    Close();
    SoundController::PlaySoundEffect(GeneralSFXType::UI_TapBack);
    EventManager::TriggerEvent(EventName::onGameResumed);
}

void StatisticHandler::Close() {
    Time::ClosePause(PauseReason);
    if (!statistic_Panel) return;
    statistic_Panel->Destroy();
    statistic_Panel = nullptr;
}
