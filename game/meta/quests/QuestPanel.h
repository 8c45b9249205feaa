#pragma once
#include <string>
#include <vector>

#include "engine/interface/Widgets.h"

struct Quest;

/// The quests at home: the phase above, and a card for each that has a place. A paid one leaves to the right, and the
/// next one takes its place.
class QuestPanel : public Component {
public:
    static Object& Open();

    void OnDestroy() override;

private:
    struct Card {
        std::string questId;
        Ref<Object> object;
        float y = 0;
        bool isDone = false;
    };
    std::vector<Card> cards;
    Ref<Fold> menu;
    Ref<Object> phase, nextPhase, buttons;
    std::string phaseName;

    void ShowPhase();
    void ShowCards();
    void ShowWhatComes();
    void ShowButtons();
    Object& AddCard(Quest& quest, float y);
    float HeightOfCard() const;
    void Abandon(Quest& quest);
    void Claim(std::vector<Quest*> quests, int times);
    void SendAway(const std::vector<Quest*>& quests);
    void ClaimAll(int times);
    void Skip(Quest& quest);
    void Refresh();
};
