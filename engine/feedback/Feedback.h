#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Object.h"
#include "engine/tween/Tween.h"

class Feedback;
class Json;
struct FeedbackSequence;

/// What a step of a feedback works with while it is played.
struct FeedbackMoment {
    Feedback& feedback;
    Object& object;  // that it plays on: the owner's, or the one below it that the step names with "on"
    Vec3 position;
    float intensity;

    /// The feedback runs this tween: in its kind of time, and until it is stopped.
    void Animate(Tween tween) const;
    /// Notes a value before it is changed, so that it can be restored.
    void Keep(TweenTarget target) const;
    /// Goes on beside the other steps until it ends or the feedback is stopped.
    void Run(Routine routine) const;
};
using FeedbackAction = Callback<void(const FeedbackMoment&)>;

/// Makes something felt: a list of steps from data/feedback/, such as sounds, shakes, flashes and moves.
/// A member of the component that plays it: Feedback hit{*this, "hero/hit"};
/// It ends when the component's object is switched off. One without a name does nothing.
class Feedback {
public:
    explicit Feedback(Component& owner, std::string name = "");
    ~Feedback();
    Feedback(const Feedback&) = delete;

    /// Where the owner is. Played again, it starts anew.
    void Play(float intensity = 1);
    void Play(const Vec3& position, float intensity = 1);
    /// Whatever it changed so far stays as it is.
    void Stop();
    /// Stops, and puts everything back as it was before it played.
    void Restore();
    bool IsPlaying() const;

    /// Teaches all feedbacks a kind of step. Its name is the first word of a step in the data:
    /// {"shake": "softImpact", "delay": 0.1} is read once by the kind "shake", which returns what is to be done.
    using Kind = FeedbackAction (*)(const Json& step);
    static void AddKind(std::string name, Kind kind);

private:
    friend struct FeedbackMoment;

    struct Kept {
        TweenTarget target;
        TweenNumbers value;
    };

    Component& owner;
    const std::string name;
    FeedbackSequence* sequence = nullptr;  // read when first played
    std::vector<RoutineHandle> routines;   // the list itself, and what its steps run beside it
    std::vector<Tween> tweens;
    std::vector<Kept> kept;

    Routine PlaySteps(Vec3 position, float intensity);
    void Do(size_t step, const Vec3& position, float intensity);
};
