#include "game/player/pickups/ItemDropManager.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/player/Hero.h"
#include "game/player/pickups/ItemDropBehavior.h"
#include "game/run/town/BossArena.h"
#include "game/save/Purse.h"
#include "game/ui/SoundController.h"

void ItemDropManager::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &ItemDropManager::EndWave});
    EventManager::RegisterEvent(EventName::onBossAppear, {this, &ItemDropManager::LeaveToBoss});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &ItemDropManager::EndRun});
}

void ItemDropManager::Register(ItemDropBehavior& item) {
    auto* manager = Instance();
    if (!manager || item.isRegistered) return;
    item.isRegistered = true;
    manager->activeItems.push_back(&item);
}

void ItemDropManager::OnUpdate() {
    const Vec3 hero = Hero::Place();
    const float passed = Time::Delta();
    for (size_t i = 0; i < activeItems.size(); i++) {  // whoever comes now is in the list already
        if (activeItems[i]->object.IsActive()) activeItems[i]->Tick(passed, hero);
    }
    std::erase_if(activeItems, [](ItemDropBehavior* item) {
        item->isRegistered = item->object.IsActive();
        return !item->isRegistered;
    });
}

// --- Calling them ---

int ItemDropManager::AttractNearbyItems(const Vec3& center, float radius, int most) {
    auto* manager = Instance();
    int called = 0;
    for (size_t i = 0; manager && i < manager->activeItems.size() && called < most; i++) {
        ItemDropBehavior& item = *manager->activeItems[i];
        if (item.IsAttracting() || Distance(item.transform.Position(), center) > radius) continue;
        item.Active();
        called++;
    }
    return called;
}

void ItemDropManager::AttractAllGoldItems() {
    auto* manager = Instance();
    for (size_t i = 0; manager && i < manager->activeItems.size(); i++) {
        if (manager->activeItems[i]->materialType == MaterialType::Gold) manager->activeItems[i]->Active();
    }
}

void ItemDropManager::AttractAllItemsByMagnet() {
    constexpr float DelayPerMetre = 0.005f, LongestDelay = 0.12f;
    auto* manager = Instance();
    const Vec3 hero = Hero::Place();
    for (size_t i = 0; manager && i < manager->activeItems.size(); i++) {
        ItemDropBehavior& item = *manager->activeItems[i];
        item.ActiveByMagnet(std::min(DelayPerMetre * Distance(item.transform.Position(), hero), LongestDelay));
    }
}

void ItemDropManager::EndWave() {
    for (ItemDropBehavior* item : activeItems) item->ExpireSoon();
}

/// Where the town sinks nobody comes any more.
void ItemDropManager::LeaveToBoss() {
    const Vec3 middle = Hero::Place();
    for (ItemDropBehavior* item : activeItems) {
        if (Length(Flat(item->transform.Position() - middle)) > BossArena::Radius) item->ExpireSoon();
    }
}

/// What is on its way still counts, but for experience: a level-up would reach the player at home.
void ItemDropManager::EndRun() {
    EndWave();
    for (ItemDropBehavior* item : activeItems) {
        if (item->materialType == MaterialType::EXP) item->object.SetActive(false);
    }
}

// --- What he gets ---

void ItemDropManager::Credit(MaterialType type) {
    if (type == MaterialType::Gold) {
        Purse::Earn(CurrencyType::Gold, 1);
        EventManager::TriggerEvent(EventName::onCoinCollected);
    } else if (type == MaterialType::Diamond) {
        Purse::Earn(CurrencyType::Diamond, 1);
        EventManager::TriggerEvent(EventName::onGemCollected);
    } else {
        EventManager::TriggerEvent(EventName::onMaterialCollected);
    }
    if (auto* manager = Instance()) manager->PlayCollectSound(type);
}

/// Louder in a row, and never more than one in a moment.
void ItemDropManager::PlayCollectSound(MaterialType type) {
    constexpr double Shortest = 0.02, RowEnds = 0.35;
    constexpr float Step = 0.04f, Loudest = 1.6f;
    const double pause = Time::Now() - lastCollectTime;
    if (pause < Shortest) return;
    comboIntensity = pause > RowEnds ? 1 : std::min(comboIntensity + Step, Loudest);
    lastCollectTime = Time::Now();
    const GeneralSFXType sound = type == MaterialType::Gold      ? GeneralSFXType::CoinCollected
                                 : type == MaterialType::Diamond ? GeneralSFXType::DiamondCollected
                                                                 : GeneralSFXType::EXPCollected;
    SoundController::PlaySoundEffect(sound, comboIntensity);
}
