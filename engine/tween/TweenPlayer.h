#pragma once
// How tweens work inside; whoever only wants to animate something needs Tween.h alone.
#include "engine/tween/Tween.h"

/// One tween at work, or one part of a sequence at work.
struct PlayingTween {
    static constexpr uint32_t None = UINT32_MAX;

    TweenTarget target;
    TweenNumbers start{0}, goal{0};
    TweenNumbers way{0};                   // from start to goal
    TweenNumbers added{0};                 // so far, by a relative one
    Callback<TweenNumbers(float)> detour;  // comes on top of the way; nothing at its end
    Callback<float(float)> curve;          // instead of an ease
    Ease ease = Ease::OutQuad;
    float overshoot = UsualOvershoot;

    double length = 0;  // seconds of one round
    double delay = 0;
    double time = 0;  // since it began
    int rounds = 1;
    int round = 0;
    TweenLoop loop = TweenLoop::Restart;
    TweenUpdate update = TweenUpdate::Frame;
    bool unscaled = false;
    bool relative = false;
    Callback<void()> onComplete, onEnd;

    bool owned = false;     // ends with its target's owner
    bool begun = false;     // the start has been read
    bool measured = false;  // the way is known
    bool finished = false;  // a part that reached its end
    bool running = false;   // its code runs right now: it can't be taken away under its own feet
    bool hurries = false;   // to its end, as soon as that code is through
    bool ended = false;
    int bornInFrame = 0;
    double bornAt = 0;

    bool isSequence = false;
    uint32_t parent = None, first = None, last = None;  // parts are linked in order of time
    uint32_t previous = None, next = None;
    double startsAt = 0;     // in its sequence
    double head = 0;         // where in a round the parts are
    double latestStart = 0;  // of the part appended last

    uint32_t generation = 1;

    /// Seconds of all rounds.
    double Total() const;
};

/// Keeps all tweens and moves them along.
namespace TweenPlayer {
Tween Start(TweenTarget target, const TweenNumbers& goal, double seconds);
Tween StartSequence();
/// Missing once it has ended.
PlayingTween* Find(const Tween& tween);
void Insert(const Tween& sequence, double at, const Tween& part);
void Kill(const Tween& tween);
void Complete(const Tween& tween);
/// What is still punched or shaken comes to rest at once: the next blow must not take its swing for its true place.
void EndDetours(const TweenTarget& target);
}  // namespace TweenPlayer
