#include "engine/feedback/Feedback.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/feedback/FeedbackSequence.h"
#include "engine/time/Time.h"

Feedback::Feedback(Component& owner, std::string name) : owner(owner), name(std::move(name)) {
    if (!this->name.empty()) routines.reserve(2);  // the first blow of a fight takes no memory
}

Feedback::~Feedback() {
    Stop();
}

void Feedback::Play(float intensity) {
    Play(owner.transform.Position(), intensity);
}

void Feedback::Play(const Vec3& position, float intensity) {
    if (name.empty() || !owner.object.IsActive()) return;
    if (!sequence) sequence = FeedbackSequence::Find(name);
    if (!sequence) return;
    // One that is cut short would begin from half-way values.
    IsPlaying() ? Restore() : Stop();
    kept.clear();
    routines.push_back(owner.StartRoutine(PlaySteps(position, intensity)));
}

void Feedback::Stop() {
    for (const RoutineHandle& routine : routines) owner.StopRoutine(routine);
    for (Tween& tween : tweens) tween.Kill();
    routines.clear();
    tweens.clear();
}

void Feedback::Restore() {
    Stop();
    for (auto one = kept.rbegin(); one != kept.rend(); ++one) {
        if (one->target.owner) one->target.access(TweenTarget::Access::Write, one->value);
    }
    kept.clear();
}

bool Feedback::IsPlaying() const {
    return std::ranges::any_of(routines, &RoutineHandle::IsRunning) || std::ranges::any_of(tweens, &Tween::IsPlaying);
}

Routine Feedback::PlaySteps(Vec3 position, float intensity) {
    for (int round = 0; sequence->loops < 0 || round < sequence->loops; round++) {
        float now = 0;
        for (size_t i = 0; i < sequence->steps.size(); i++) {
            while (now < sequence->steps[i].at) {
                co_await NextFrame();
                now += sequence->realTime ? Time::UnscaledDelta() : Time::Delta();
            }
            Do(i, position, intensity);
        }
        do {
            co_await NextFrame();
            now += sequence->realTime ? Time::UnscaledDelta() : Time::Delta();
        } while (now < sequence->length);
    }
}

void Feedback::Do(size_t number, const Vec3& position, float intensity) {
    FeedbackSequence::Step& step = sequence->steps[number];
    Object* object = step.on.empty() ? &owner.object : owner.object.FindChild(step.on);
    if (!object) {
        Log::Warning(owner, "has no ", step.on, " below it for the feedback ", name);
        return;
    }
    step.act({*this, *object, position, intensity});
}

void FeedbackMoment::Animate(Tween tween) const {
    feedback.tweens.push_back(tween.SetUnscaled(feedback.sequence->realTime));
}

void FeedbackMoment::Keep(TweenTarget target) const {
    TweenNumbers value{0};
    target.access(TweenTarget::Access::Read, value);
    feedback.kept.push_back({std::move(target), value});
}

void FeedbackMoment::Run(Routine routine) const {
    feedback.routines.push_back(feedback.owner.StartRoutine(std::move(routine)));
}
