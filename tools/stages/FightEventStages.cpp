// The special events of a run, and what is offered at a wave's start and after a loot box.
#include "engine/interface/Interface.h"
#include "game/core/EventManager.h"
#include "game/events/SpecialEventController.h"
#include "game/events/offers/AngelBlessingPanel.h"
#include "game/events/offers/EvilTradeOffPanel.h"
#include "game/player/PlayerHealth.h"
#include "tools/stages/Backdrops.h"
#include "tools/stages/EventStages.h"
#include "tools/stages/Scenery.h"

namespace {
template <InGameSpecialEvents Event>
void Begin() {
    SpecialEventController::Instance()->ActiveEvent(Event);
}
const EventStage rift{"rift", "enemies pour out of a hole", Begin<InGameSpecialEvents::Void_Rift>};
const EventStage ambit{"ambit", "they come from the edge of a growing area", Begin<InGameSpecialEvents::Extend_Ambit>,
                       2};

const EventStage treasure{"treasure", "a chest is buried far away", Begin<InGameSpecialEvents::Find_The_Treasure>};
const EventStage strike{"strike", "one great rock falls", Begin<InGameSpecialEvents::Meteor_Strike>};

const EventStage refill{"refill", "a wounded hero is offered full health", [] {
                            PlayerHealth::Instance()->currentHP *= 0.3f;
                            for (int i = 0; i < 2; i++) EventManager::TriggerEvent(EventName::OnWaveStart);
                        }};
const EventStage tradeoff{"tradeoff", "health for another strength",
                          [] { EventManager::TriggerEvent(EventName::onEvilOfferAppear); }};

void ShowHeroInCrowd() {
    Scenery::LayFloor();
    Backdrops::LayHorde({.nearest = 2.6f});
    Backdrops::FilmFight(11);
    Backdrops::PutHero({0, 0, -1}, 180, "idle", 0);
}
}  // namespace

STAGE(refill, "full health is on offer") {
    ShowHeroInCrowd();
    AngelBlessingPanel& panel = AngelBlessingPanel::Create(20);
    panel.SetHealth(42, 140);
    panel.gemQuantity_Txt->SetText(136);
    panel.object.SetActive(true);
    Interface::SetFocus(&panel.accept_Btn->object);
}

STAGE(tradeoff, "another strength is on offer, for health") {
    ShowHeroInCrowd();
    EvilTradeOffPanel& panel =
        EvilTradeOffPanel::Create({.loss = 20, .gain = "+30%", .name = "Attack Range", .model = "binoculars"});
    panel.object.SetActive(true);
    Interface::SetFocus(&panel.noThanks_Btn->object);
}
