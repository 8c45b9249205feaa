#pragma once
#include <array>

#include "game/ui/display/Message.h"

/// All that is said over the fight, and where it stands: what to do in yellow, who comes in red, a banner for the end
/// of a wave, a card for that of an event, and the last seconds.
class Announcer : public Component {
public:
    Ref<Message> yellowMessage, redMessage, waveCompleteMessage, eventWonMessage, lastSeconds;

    static Announcer& Create(Object& parent);

    void Say(const std::string& message);
    /// A moment later, how long the wave will last.
    void AnnounceSurvival(float secs);
    /// What the clock shows is said, too.
    void FollowClock(float secs) { secondsLeft = secs; }
    /// With the head of a model, if somebody comes.
    void Warn(const std::string& message, const std::string& model = "", const Shades& ground = Widgets::Alarm);
    void CompleteWave();
    /// With the picture of a model, if it has one.
    void CompleteEvent(std::string_view name, std::string_view description, std::string_view model);
    void CountDown(int seconds);
    void Silence();
    bool IsSaying() const;

    void OnUpdate() override;

private:
    Ref<Object> comer;  // whose head is on the red message
    Ref<Image> trophy;
    Ref<Label> deed;
    RoutineHandle surviveMessageCoroutine;
    float secondsLeft = 0;

    void AddYellowMessage();
    void AddRedMessage();
    void AddBanner();
    void AddEventCard();
    void AddLastSeconds();
    std::array<Ref<Message>, 5> All() const {
        return {yellowMessage, redMessage, waveCompleteMessage, eventWonMessage, lastSeconds};
    }
    Message& AddMessage(const std::string& name, const Place& place);
    Routine TellSurvival();
};
