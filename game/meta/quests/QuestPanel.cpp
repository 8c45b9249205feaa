#include "game/meta/quests/QuestPanel.h"

#include <algorithm>

#include "engine/interface/Interface.h"
#include "game/core/HapticController.h"
#include "game/core/Toast.h"
#include "game/meta/quests/QuestPhaseManager.h"
#include "game/services/AdsController.h"
#include "game/ui/UIManager.h"
#include "game/ui/home/HomePages.h"
#include "game/ui/home/UnlockPopupManager.h"
#include "game/ui/parts/Confetti.h"
#include "game/ui/parts/Entrances.h"
#include "game/ui/parts/HoldToConfirm.h"
#include "game/ui/parts/PressedPicture.h"
#include "game/ui/parts/PriceTag.h"
#include "game/ui/parts/Tiers.h"

using namespace Widgets;

namespace {
constexpr float Gap = 22, Leaves = 0.7f;  // seconds
}  // namespace

Object& QuestPanel::Open() {
    Fold& menu = HomePages::CreateCovering("Quests", PanelType_UI::QuestPanel);
    menu.takes = {1050, 1110};
    menu.Arrange();
    Shine(*menu.first, {1, 0.6f, 0.1f, 0.85f}, {.at = {0, 40}, .size = Vec2(1500)}, 12);
    auto& panel = menu.second->Add<QuestPanel>();
    panel.menu = menu;
    menu.GetCanvas().object.SetActive(true);
    panel.Refresh();
    return menu.GetCanvas().object;
}

/// Whoever leaves before a paid card has gone is told at once what it has brought.
void QuestPanel::OnDestroy() {
    if (auto* notices = UnlockPopupManager::Instance()) notices->ShowNewUnlocks();
}

void QuestPanel::Refresh() {
    ShowPhase();
    ShowCards();
    ShowButtons();
}

// --- The phase ---

void QuestPanel::ShowPhase() {
    const QuestPhase& now = QuestPhaseManager::Instance()->GetCurrentPhase();
    const int done = now.GetCompletedQuestCount(), all = int(now.questsInPhase.size());
    const bool isWide = menu->IsWide(), isNext = !phaseName.empty() && phaseName != now.phaseName;
    if (phase) phase->Destroy();
    phaseName = now.phaseName;
    phase = Box(*menu->first, "Phase", {.within = Vec4(0)}).object;
    Live(*phase, now.phaseIcon, {.at = {0, isWide ? 110 : 140}, .size = Vec2(560)});
    const float below = isWide ? 40 : 10;
    Object& name = Headline(*phase, now.phaseName, 110, {.hangs = Down, .at = {0, below + 142}}).object;
    Write(*phase, now.phaseDescription, 50, {.hangs = Down, .at = {0, below + 86}});
    Gauge& bar = Meter(*phase, "Done", {.hangs = Down, .at = {0, below}, .size = {760, 76}}, Good);
    bar.Reset(float(std::max(done - 1, 0)) / float(std::max(all, 1)));
    bar.Set(float(done) / float(std::max(all, 1)));
    Write(bar.object, Text(done, "/", all), 52);
    if (!isNext) return;
    PopIn(name, 0, 0.5f);
    ThrowConfetti(*phase, {.size = Vec2(0)});
}

// --- The cards ---

float QuestPanel::HeightOfCard() const {
    return menu->IsWide() ? 238 : 270;
}

void QuestPanel::ShowCards() {
    constexpr float Moves = 0.3f;
    std::vector<Card> before = std::exchange(cards, {});
    float y = -20;
    for (Quest* quest : QuestPhaseManager::Instance()->GetActiveQuestsInCurrentPhase()) {
        const auto known = std::ranges::find(before, quest->questId, &Card::questId);
        const bool isDone = quest->state == QuestState::Completed;
        if (known == before.end() || known->isDone != isDone) {
            Object& card = AddCard(*quest, y);
            PopIn(card);
            cards.push_back({quest->questId, card, y, isDone});
        } else {
            Area& place = *known->object->Get<Area>();
            const Vec2 up{0, y - known->y};
            Tween::To(place, place.position, place.position + up, Moves).SetEase(Ease::OutCubic).SetUnscaled();
            cards.push_back(*known);
            cards.back().y = y;
            before.erase(known);
        }
        y -= HeightOfCard() + Gap;
    }
    for (Card& gone : before) gone.object->Destroy();
    ShowWhatComes();
}

/// Between two phases there is no quest, and he wants to know why.
void QuestPanel::ShowWhatComes() {
    if (nextPhase) nextPhase->Destroy();
    nextPhase = nullptr;
    const auto& phases = QuestPhaseManager::Instance()->allPhases;
    const auto next = std::ranges::find(phases, false, &QuestPhase::isUnlocked);
    if (!cards.empty() || next == phases.end()) return;
    Plate& plate = Widgets::Panel(object, "Next", {.hangs = Up, .at = {0, -220}, .size = {900, 250}});
    plate.style = WellPlate();
    Write(plate.object,
          Text("<color=#ffc62e>", next->phaseName, "</color>\nopens at player level ", next->requiredLevel), 68,
          {.within = Vec4(20)});
    PopIn(plate.object);
    nextPhase = plate.object;
}

Object& QuestPanel::AddCard(Quest& quest, float y) {
    const bool isDone = quest.state == QuestState::Completed;
    const float height = HeightOfCard();
    Area& place = Box(object, quest.questName, {.hangs = Up, .at = {0, y}, .size = {1000, height}});
    Plate& card = Widgets::Panel(place.object, "Card", {.within = Vec4(0)});
    card.style = ButtonPlate(isDone ? Golden : Quiet);
    card.style.round = 52;
    Plate& page = Widgets::Panel(card.object, "Page", {.within = Vec4(196, 34, 254, 20)});
    page.style = PagePlate();
    Picture(card.object, quest.questIcon, {.hangs = Left, .at = {4, 8}, .size = Vec2(196)});
    Print(page.object, quest.description, 46, {.hangs = Up, .at = {0, -14}, .size = {530, 70}}).style.minSize =
        Label::Smallest;
    Gauge& bar = Meter(page.object, "Bar", {.hangs = Down, .at = {0, 22}, .size = {500, 70}}, isDone ? Good : Sky);
    bar.Reset(0);
    bar.Set(float(quest.Progress()) / float(quest.Target()));
    Write(bar.object, Text(quest.Progress(), "/", quest.Target()), 46);
    Write(card.object, quest.reward.Written(), 54, {.hangs = Up + Right, .at = {-18, -22}, .size = {226, 70}});
    if (isDone) {
        Button& claim =
            Press(card.object, "Claim", Tiers::Of(0), {.hangs = Down + Right, .at = {-20, 30}, .size = {222, 118}});
        claim.onClick = [this, &quest] { Claim({&quest}, 1); };
        Enlarge(claim, card.object);
        return place.object;
    }
    if (QuestPhaseManager::Instance()->GetCurrentPhase().NextInLine()) {
        HoldButton& giveUp =
            HoldToConfirm(card.object, "", Quiet, {.hangs = Up + Left, .at = {-14, 18}, .size = Vec2(104)});
        giveUp.object.name = "Give up";
        Write(giveUp.object, "×", 84, {.within = Vec4(0, 16, 0, 0)}).style.edgeWidth = 0.05f;
        giveUp.onClick = [this, &quest] { Abandon(quest); };
    }
    Button& skip =
        PressToPay(card.object, "", {Payment::Film}, {.hangs = Down + Right, .at = {-136, 30}, .size = {106, 118}});
    skip.object.name = "Skip";
    skip.onClick = [this, &quest] { Skip(quest); };
    Button& go = Press(card.object, "", Quiet, {.hangs = Down + Right, .at = {-20, 30}, .size = {106, 118}});
    go.object.name = "Go";
    Draw(go.object, SignShape::Arrow, {.at = {0, 8}, .size = Vec2(64)});
    go.onClick = [] { UIManager::Instance()->ShowPanel(PanelType_UI::WeaponSelectPanel, true); };
    return place.object;
}

// --- Rewards ---

void QuestPanel::ShowButtons() {
    const bool canClaim = !QuestPhaseManager::Instance()->GetClaimableQuests().empty();
    if (buttons) buttons->Destroy();
    buttons = Box(object, "Buttons", {.hangs = Down, .at = {0, 30}, .size = {1000, 136}}).object;
    Button& back =
        Press(*buttons, "Back", Quiet, {.hangs = canClaim ? Left : Vec3(0), .size = {canClaim ? 264.0f : 480, 136}});
    back.onClick = [this] { menu->GetCanvas().GoBack(); };
    Interface::SetFocus(&back.object);
    if (!canClaim) return;
    PressToPay(*buttons, "x2", {Payment::Film}, {.at = {-96, 0}, .size = {250, 136}}).onClick = [this] {
        AdsController::Instance()->ShowRewardAds("reward_x2rewardquest", [panel = Ref(*this)] {
            if (panel) panel->ClaimAll(2);
        });
    };
    Button& all = Press(*buttons, "Claim all", Main, {.hangs = Right, .size = {450, 136}});
    all.onClick = [this] { ClaimAll(1); };
    Interface::SetFocus(&all.object);
}

void QuestPanel::ClaimAll(int times) {
    Claim(QuestPhaseManager::Instance()->GetClaimableQuests(), times);
}

void QuestPanel::Skip(Quest& quest) {
    AdsController::Instance()->ShowRewardAds("reward_skipquest", [panel = Ref(*this), &quest] {
        if (!panel) return;
        QuestPhaseManager::Instance()->Complete(quest);
        panel->Claim({&quest}, 1);
    });
}

void QuestPanel::Abandon(Quest& quest) {
    if (!QuestPhaseManager::Instance()->AbandonQuest(quest)) return Toast::Refuse("No other quest waits");
    SendAway({&quest});
}

void QuestPanel::Claim(std::vector<Quest*> quests, int times) {
    if (!QuestPhaseManager::Instance()->Claim(quests, times)) return;
    HapticController::PlayHaptic(HapticIntensity::Light);
    SendAway(quests);
}

/// What comes next only shows when their cards have left.
void QuestPanel::SendAway(const std::vector<Quest*>& quests) {
    constexpr float Away = 1500;
    for (const Quest* quest : quests) {
        const auto card = std::ranges::find(cards, quest->questId, &Card::questId);
        if (card == cards.end()) continue;
        card->questId.clear();  // one that comes back gets another
        Area& place = *card->object->Get<Area>();
        Tween::To(place, place.position, place.position + Vec2(Away, 0), Leaves).SetEase(Ease::InBack).SetUnscaled();
    }
    Tween::Count(*this, 0.0f, 1, Leaves, [](float) {}).SetUnscaled().OnComplete([this] {
        Refresh();
        if (auto* notices = UnlockPopupManager::Instance()) notices->ShowNewUnlocks();
    });
}
