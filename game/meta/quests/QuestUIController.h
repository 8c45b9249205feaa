#pragma once
#include <deque>

#include "game/core/Singleton.h"
#include "game/meta/quests/Quest.h"

/// Tells of quests: a note in the middle of a fight when one is done, and at home how many rewards wait.
class QuestUIController : public Singleton<QuestUIController> {
public:
    static void TellCompleted(const Quest& quest);

    void OnCreate() override;
    void OnStart() override;

private:
    struct Note {
        std::string icon, description;
    };
    std::deque<Note> questPopupQueue;
    Ref<Object> popup;
    bool isShowingPopup = false;
    bool canShowPopup = false;  // what was done before the game stood is no surprise

    void EnablePopup();
    void ShowNews();
    Routine WaitUntilHomeStands();
    Routine ShowPopups();
    void Open(const Note& note);
};
