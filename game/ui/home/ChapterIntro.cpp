#include "game/ui/home/ChapterIntro.h"

#include "engine/tween/Tween.h"
#include "game/core/EventManager.h"
#include "game/run/ChapterController.h"
#include "game/save/SaveGameClass.h"
#include "game/weapons/GameManager.h"

void ChapterIntro::OnCreate() {
    EventManager::RegisterEvent(EventName::onGamePlayReady, {this, &ChapterIntro::Show});
}

void ChapterIntro::Show() {
    if (GameManager::Instance()->isTrainingRoom) return;
    if (!screen) {
        screen = Canvas::Create("Chapter", 2).object;
        card = ChapterCard::Create(Widgets::Safe(*screen), {.hangs = Down, .at = {0, 260}, .size = {940, 200}});
        screen->ForEachInChildren<Graphic>([](Graphic& graphic) { graphic.catchesTouches = false; });
    }
    screen->SetActive(true);
    const SaveGameClass& progress = Saved();
    const ChapterCard::Face now{.chapter = &ChapterController::Instance()->Config(),
                                .number = progress.currentChapter_NoLoop + 1,
                                .bestWave = progress.bestStageLastRun};
    if (last.chapter && last.number != now.number) {
        last.bestWave = last.chapter->maxWave;
        card->Advance(last, now);
    } else {
        card->Show(now);
    }
    last = now;
    StopRoutine(showing);
    showing = StartRoutine(Hide());
}

Routine ChapterIntro::Hide() {
    constexpr float Readable = 2.3f, Shrinking = 0.25f;
    card->transform.SetLocalScale(1);
    co_await RealSeconds(Readable);
    co_await Tween::Scale(card->transform, 0, Shrinking).SetEase(Ease::InBack).SetUnscaled();
    screen->SetActive(false);
}
