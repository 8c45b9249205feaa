// Whole runs, from any wave on.
#include "game/GameScene.h"
#include "game/core/EventManager.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterConfig.h"
#include "game/ui/home/ChapterCard.h"
#include "tools/CommandWords.h"
#include "tools/stages/Stage.h"

STAGE(ending, "a run ends: the boss has just died, or, say lost, the hero has") {
    GameScene::BeginGame(world, 6);
    world.Simulate(8);
    if (words.empty()) return EventManager::TriggerEvent(EventName::onBossDie);
    for (auto& hero = *PlayerHealth::Instance(); hero.isAlive; world.Frame()) hero.TakeDamage({.damage = 9999});
}

STAGE(wave, "a run from any wave on, with its arms: wave 10, or wave 10 chapter 3. The word auto lets it play itself") {
    CommandWords said(words);
    const int chapter = said.TakeNumberAfter("chapter", 1).value_or(0);
    const int wave = std::max(said.TakeNumber().value_or(1), 1), last = ChapterConfig::Of(chapter).bossWave;
    if (wave > last) return Log::Error("there is no wave ", wave, ": the boss comes in wave ", last);
    GameScene::BeginGame(world, wave, chapter);
    if (!said.Take("auto")) return;
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(true);
}

STAGE(chapter, "after a victory the chapter's card moves on to the next one") {
    Canvas& canvas = Canvas::Create("Chapter");
    ChapterCard& card = ChapterCard::Create(canvas.object, {.size = {940, 200}});
    canvas.object.SetActive(true);
    const auto& chapters = ChapterConfig::Shipped();
    card.Advance({&chapters[0], 3, chapters[0].maxWave}, {&chapters[1], 4, 0});
}
