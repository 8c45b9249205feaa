#pragma once
#include <deque>

#include "game/core/Singleton.h"
#include "game/meta/quests/Quest.h"

/// Tells of quests: a note, in the middle of a fight too, when one is done or a phase begins or ends, and at home how
/// many rewards wait.
class QuestUIController : public Singleton<QuestUIController> {
public:
    static void TellCompleted(const Quest& quest);
    static void TellCompleted(const QuestPhase& phase);
    static void TellUnlocked(const QuestPhase& phase);

    void OnCreate() override;
    void OnStart() override;

private:
    struct Note {
        std::string icon, title, text;
        std::string reward;
    };
    std::deque<Note> questPopupQueue;
    Ref<Object> popup;
    bool isShowingPopup = false;
    bool canShowPopup = false;  // what was done before the game stood is no surprise

    static void Tell(Note note);
    void EnablePopup();
    void ShowNews();
    void ShowNewsAtHome();
    Routine WaitUntilHomeStands();
    Routine ShowPopups();
    void Open(const Note& note);
};
