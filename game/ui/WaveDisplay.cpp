#include "game/ui/WaveDisplay.h"

#include "engine/time/Time.h"
#include "game/player/PlayerHealth.h"
#include "game/run/ChapterController.h"
#include "game/run/WaveClock.h"
#include "game/ui/GamePlayUIHandler.h"
#include "game/ui/HeroBadge.h"
#include "game/weapons/GameManager.h"

void WaveDisplay::OnStart() {
    screen = Canvas::Create("Wave", 1).object;
    Object& safe = Widgets::Safe(*screen);
    hero = HeroBadge::Create(safe, {.hangs = Up + Left, .at = {24, -44}, .size = HeroBadge::Size});
    wave = Widgets::Write(safe, "", 64, {.hangs = Up + Right, .at = {-32, -24}, .size = {400, 80}});
    clock = Widgets::Write(safe, "", 96, {.hangs = Up + Right, .at = {-32, -100}, .size = {400, 110}}, Widgets::Gold);
    message = Widgets::Write(safe, "", 84, {.hangs = Up, .at = {0, -330}, .size = {1000, 220}}, Widgets::Bad);
    screen->ForEachInChildren<Graphic>([](Graphic& graphic) { graphic.catchesTouches = false; });  // the thumb is below
}

void WaveDisplay::OnUpdate() {
    const auto& run = *ChapterController::Instance();
    const auto& health = *PlayerHealth::Instance();
    const auto* weapons = GameManager::Instance();
    const bool isShown = run.IsWaveRunning() && weapons && !weapons->isTrainingRoom;
    screen->SetActive(isShown);
    if (!isShown) return;
    const float seconds = WaveClock::Instance()->waveTimer;
    wave->SetText("Wave ", run.currentWave);
    clock->SetText(seconds > 0 ? Fixed(seconds, 0) : "");
    hero->SetHealth(std::max(health.currentHP, 0.0f), health.maxHP);
    hero->SetShield(health.currentShield, health.currentMaxShield);
    ShowMessage();
}

void WaveDisplay::ShowMessage() {
    constexpr float Longest = 3;
    std::string& said = GamePlayUIHandler::Instance()->redMessage;
    shownFor = said.empty() ? 0 : shownFor + Time::UnscaledDelta();
    if (shownFor > Longest) said.clear();
    message->SetText(said);
}
