#pragma once
#include "game/ui/display/Message.h"

/// All that is said over the fight, and where it stands: what to do in yellow, who comes in red, a banner for the end
/// of a wave, and its last seconds.
class Announcer : public Component {
public:
    Ref<Message> yellowMessage, redMessage, waveCompleteMessage, lastSeconds;

    static Announcer& Create(Object& parent);

    void Say(const std::string& message);
    /// A moment later, how long the wave will last.
    void AnnounceSurvival(float secs);
    /// What the clock shows is said, too.
    void FollowClock(float secs) { secondsLeft = secs; }
    /// With the head of a model, if somebody comes.
    void Warn(const std::string& message, const std::string& model = "", const Shades& ground = Widgets::Alarm);
    void CompleteWave();
    void CountDown(int seconds);
    void Silence();

    void OnUpdate() override;

private:
    Ref<Object> comer;  // whose head is on the red message
    RoutineHandle surviveMessageCoroutine;
    float secondsLeft = 0;

    void AddYellowMessage();
    void AddRedMessage();
    void AddBanner();
    void AddLastSeconds();
    Message& AddMessage(const std::string& name, const Place& place);
    Routine TellSurvival();
};
