/*
 * Moves all running tweens on, from the delay through each change to the calls at the end.
 * Tweens::Advance picks those that are due, Step uses up their delay, and Run brings them to their
 * new time with MoveTo, which writes a single value or moves the parts of a sequence. Parts hang
 * in a linked list under their sequence, and only the root is stepped, killed or completed. Calls
 * made on the way may start, kill or complete tweens, so a root that is running is only marked,
 * and freed once they have returned.
 */
#include "engine/tween/TweenPlayer.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <limits>
#include <vector>

#include "engine/core/Log.h"
#include "engine/time/Time.h"

namespace {
using Time::Rounding;

std::deque<PlayingTween> places;  // a deque never moves them: their calls may start others
std::vector<uint32_t> freePlaces;

/// A tween that moves by itself, with its owner beside it for quick searches.
struct Entry {
    Tween tween;
    uint32_t owner;  // 0 for a sequence, which may have many
};
std::vector<Entry> order;  // as started

Tween Take() {
    if (freePlaces.empty()) {
        freePlaces.push_back(uint32_t(places.size()));
        places.emplace_back();
    }
    const uint32_t place = freePlaces.back();
    freePlaces.pop_back();
    PlayingTween& tween = places[place];
    tween.bornInFrame = Time::Frame();
    tween.bornAt = Time::Now();
    return {place, tween.generation};
}

// Frees the parts along with their sequence and calls nothing. The raised generation outlives the
// reset, so handles to the old tween find nothing, even after Take has given the place to a new
// one.
void Free(uint32_t place) {
    PlayingTween& tween = places[place];
    for (uint32_t part = tween.first; part != PlayingTween::None;) {
        // Read first, since freeing the part wipes its links.
        const uint32_t next = places[part].next;
        Free(part);
        part = next;
    }
    const uint32_t generation = tween.generation + 1;
    tween = PlayingTween{};
    tween.generation = generation;
    freePlaces.push_back(place);
}

std::string NameOf(const Mortal* owner) {
    if (const auto* component = dynamic_cast<const Component*>(owner)) return Log::Where(*component);
    const auto* object = dynamic_cast<const Object*>(owner);
    return object ? object->name : "nobody";
}

/// Runs a tween's code; what it throws is logged, and the frame goes on.
template <class Code>
bool Safely(const PlayingTween& tween, Code code) {
    try {
        code();
        return true;
    } catch (...) {
        Log::Error("A tween of ", NameOf(tween.target.owner), " ", Log::WhatWasThrown());
    }
    return false;
}

// A callback that throws is logged here and does not end its tween. What the target's access or a
// curve throws gets as far as Run, which ends the tween.
void Call(PlayingTween& tween, Callback<void()>& callback) {
    if (callback) Safely(tween, [&] { callback(); });
}

uint32_t RootOf(uint32_t place) {
    while (places[place].parent != PlayingTween::None) place = places[place].parent;
    return place;
}

// Kill and Finish mark the root alone, so a part has to ask there. Loops over parts check this
// after whatever may have run foreign code.
bool IsStopped(const PlayingTween& tween) {
    return tween.parent == PlayingTween::None ? tween.ended : places[RootOf(tween.parent)].ended;
}

/// A sequence lives as long as one of those whom it moves: whatever it calls at its end was meant for them.
bool TargetIsGone(const PlayingTween& tween) {
    if (!tween.isSequence) return tween.owned && !tween.target.owner;
    // Stays false for a sequence of nothing but waits and calls, which therefore plays on without
    // an owner.
    bool isGone = false;
    for (uint32_t place = tween.first; place != PlayingTween::None; place = places[place].next) {
        const PlayingTween& part = places[place];
        if (!part.owned && !part.isSequence) continue;  // a wait or a call
        if (!TargetIsGone(part)) return false;
        isGone = true;
    }
    return isGone;
}

TweenNumbers Read(PlayingTween& tween) {
    TweenNumbers numbers{0};
    if (tween.target.access) tween.target.access(TweenTarget::Access::Read, numbers);
    return numbers;
}

void Write(PlayingTween& tween, TweenNumbers numbers) {
    if (tween.target.access) tween.target.access(TweenTarget::Access::Write, numbers);
}

// Runs at the first move, not at the start, so the value is read after the delay or when the
// sequence gets there. A relative tween starts from 0, which makes its goal the change itself.
void Begin(PlayingTween& tween) {
    tween.begun = true;
    tween.start = tween.relative ? TweenNumbers(0) : Read(tween);
    // Measured once only. When a GoOn sequence begins its parts anew, the start is read again but
    // the way stays: from 0 to 10 in the first round, from 10 to 20 in the second.
    if (!tween.measured) tween.way = tween.goal - tween.start;
    tween.measured = true;
}

// The next round of a sequence goes on from where this one ended.
void BeginPartsAnew(PlayingTween& sequence) {
    sequence.head = 0;
    for (uint32_t place = sequence.first; place != PlayingTween::None; place = places[place].next) {
        PlayingTween& part = places[place];
        part.begun = part.finished = false;
        // What the last round added stays in the value; only the count of it starts over, or Show
        // would take it off again.
        part.added = TweenNumbers(0);
        part.time = 0;
        part.round = 0;
        if (part.isSequence) BeginPartsAnew(part);
    }
}

void Show(PlayingTween& tween, double time) {
    // Time within the round as a fraction: with a length of 2, time 3 in round 1 gives (3 - 2) / 2
    // = 0.5. A tween without length is at its end at once.
    float fraction = tween.length > 0 ? Clamp01(float((time - tween.round * tween.length) / tween.length)) : 1;
    if (tween.loop == TweenLoop::BackAndForth && tween.round % 2 == 1) fraction = 1 - fraction;
    double share = double(tween.curve ? tween.curve(fraction) : Eased(tween.ease, fraction, tween.overshoot));
    // Whole rounds are added on top: halfway through round 2 a linear share is 2.5, so a way of 10
    // has come 25 far.
    if (tween.loop == TweenLoop::GoOn) share += tween.round;
    TweenNumbers change = tween.way * share;
    if (tween.detour) change += tween.detour(fraction);
    if (tween.relative) {
        // Only the difference to the last step is written, so others may move the value too. If
        // this tween had added 3 and is now at 4, a value of 13 becomes 14.
        Write(tween, Read(tween) + change - tween.added);
        tween.added = change;
    } else {
        Write(tween, tween.start + change);
    }
}

void MoveTo(PlayingTween& tween, double time);

void PlayOn(PlayingTween& sequence, double time) {
    for (uint32_t place = sequence.first; place != PlayingTween::None; place = places[place].next) {
        PlayingTween& part = places[place];
        // Parts are sorted by their start, so none after this one can be due either.
        if (part.startsAt > time + Rounding) break;
        if (part.finished) continue;
        // A part that was overrun is still brought exactly to its end: starting at 1 with a total
        // of 0.5, it is moved to 0.5 when the sequence stands at 2, not to 1.
        const double end = part.Total();
        const bool finishes = time - part.startsAt >= end - Rounding;
        MoveTo(part, finishes ? end : time - part.startsAt);
        if (IsStopped(sequence)) return;
        if (!finishes) continue;
        // Set before the calls, so that TellEnd does not tell this part of its end again if one of
        // them kills the sequence.
        part.finished = true;
        if (TargetIsGone(part)) continue;
        Call(part, part.onComplete);
        Call(part, part.onEnd);
        if (IsStopped(sequence)) return;
    }
}

// Goes from the last part to the first, so that where several move the same value, the earliest
// writes last and its start remains. It does not call the parts' onComplete or onEnd.
void PlayBack(PlayingTween& sequence, double time) {
    for (uint32_t place = sequence.last; place != PlayingTween::None; place = places[place].previous) {
        PlayingTween& part = places[place];
        const double end = part.startsAt + part.Total();
        // A part that ended before this moment keeps its end. One without length that lies exactly
        // here does not count as before, so it is taken back and can be called again.
        const bool isBefore = time > end || (time == end && end > part.startsAt);
        const bool isAtStart = part.time <= 0 && !part.finished;
        if (!part.begun || isBefore || isAtStart) continue;
        part.finished = false;
        MoveTo(part, std::max(time - part.startsAt, 0.0));
        if (IsStopped(sequence)) return;
    }
}

void MoveParts(PlayingTween& sequence, double time) {
    // In odd rounds time runs backwards: with a length of 3, second 1 of the round is second 2 of
    // the parts.
    if (sequence.loop == TweenLoop::BackAndForth && sequence.round % 2 == 1) time = sequence.length - time;
    const bool back = time < sequence.head;
    sequence.head = time;
    back ? PlayBack(sequence, time) : PlayOn(sequence, time);
}

// Brings a tween to a moment of its life, forwards or backwards.
void MoveTo(PlayingTween& tween, double time) {
    if (TargetIsGone(tween)) return;
    if (!tween.begun) Begin(tween);
    tween.time = time;
    const int round = tween.length > 0 ? int((time + Rounding) / tween.length) : tween.rounds - 1;
    // The last moment belongs to the last round, not to one after it: with a length of 2 and 3
    // rounds, time 6 gives round 3, held at 2, and its remaining time is 2, the full length.
    const int goalRound = tween.rounds == Tween::Endless ? std::max(round, 0) : std::clamp(round, 0, tween.rounds - 1);
    if (!tween.isSequence) {
        tween.round = goalRound;
        Show(tween, time);
        return;
    }
    // Rounds are gone through one by one, even if a long step skips several, so that the parts'
    // calls happen in each. Restart then takes the parts back to their beginning, GoOn begins them
    // from where they are, and BackAndForth needs neither, as MoveParts turns the time round.
    while (tween.round != goalRound) {
        const bool onward = tween.round < goalRound;
        MoveParts(tween, onward ? tween.length : 0);
        if (IsStopped(tween)) return;
        tween.round += onward ? 1 : -1;
        if (tween.loop == TweenLoop::Restart) MoveParts(tween, onward ? 0 : tween.length);
        if (tween.loop == TweenLoop::GoOn) BeginPartsAnew(tween);
    }
    MoveParts(tween, std::clamp(time - tween.round * tween.length, 0.0, tween.length));
}

// Parts come before their sequence. Those that finished were told by PlayOn already.
void TellEnd(PlayingTween& tween) {
    for (uint32_t place = tween.first; place != PlayingTween::None; place = places[place].next) {
        if (!places[place].finished) TellEnd(places[place]);
    }
    if (!TargetIsGone(tween)) Call(tween, tween.onEnd);
}

void End(uint32_t place) {
    places[place].ended = true;
    // The handle of a part is still found here, and Kill through it would otherwise end this root
    // a second time.
    places[place].running = true;  // whatever is called now leaves it alone
    TellEnd(places[place]);
    Free(place);
}

void Finish(PlayingTween& tween) {
    tween.ended = true;
    if (!TargetIsGone(tween)) Call(tween, tween.onComplete);
}

/// Moves a tween that stands by itself; its calls may end it.
void Run(uint32_t place, double time) {
    PlayingTween& tween = places[place];
    tween.running = true;
    const bool worked = Safely(tween, [&] {
        // Complete may have been called before this run or by a call within the first move; either
        // way the second line takes the tween to its end.
        if (!tween.hurries) MoveTo(tween, std::min(time, tween.Total()));
        if (tween.hurries && !tween.ended) MoveTo(tween, tween.Total());
    });
    // A tween that threw is not completed, but End still calls its onEnd.
    if (!worked) tween.ended = true;
    if (!tween.ended && (tween.hurries || time >= tween.Total() - Rounding)) Finish(tween);
    tween.running = false;
    if (tween.ended) End(place);
}

void Step(uint32_t place, double seconds) {
    PlayingTween& tween = places[place];
    // The owner is gone, so neither onComplete nor onEnd is called.
    if (TargetIsGone(tween)) return Free(place);
    tween.delay -= seconds;
    if (tween.delay > Rounding) return;
    // What is left of the step after the delay counts as playing time: a delay of 0.1 and a step
    // of 0.25 move the tween on by 0.15.
    const double beyond = std::max(-tween.delay, 0.0);
    tween.delay = 0;
    Run(place, tween.time + beyond);
}

// Parts are never due, since their sequence moves them. While game time stands, scaled tweens are
// passed over, so even one without length does not end.
bool IsDue(const PlayingTween& tween, TweenUpdate update) {
    if (tween.update != update || tween.running || tween.parent != PlayingTween::None) return false;
    if (!tween.unscaled && Time::Scale() == 0) return false;
    // What began in this frame or step has no time behind it yet.
    return update == TweenUpdate::Physics ? tween.bornAt < Time::Now() : tween.bornInFrame < Time::Frame();
}

bool Animates(const PlayingTween& tween, uint32_t owner) {
    if (tween.owned && tween.target.owner && tween.target.owner->id == owner) return true;
    for (uint32_t place = tween.first; place != PlayingTween::None; place = places[place].next) {
        if (Animates(places[place], owner)) return true;
    }
    return false;
}

/// Visits the tweens of a target until `visit` says that it is enough.
template <class Visit>
void VisitAllOf(const Mortal& target, Visit visit) {
    // Taken beforehand, so tweens started by a visit are not visited themselves.
    const size_t count = order.size();
    for (size_t i = 0; i < count; i++) {
        // A copy, since a visit may start tweens, and the growing vector would move its entries.
        const Entry entry = order[i];
        if (entry.owner != 0 && entry.owner != target.id) continue;
        const PlayingTween* tween = TweenPlayer::Find(entry.tween);
        if (!tween || tween->parent != PlayingTween::None || !Animates(*tween, target.id)) continue;
        if (visit(entry.tween)) return;
    }
}
}  // namespace

// Without end only if a round takes time; an endless tween of no length has a total of 0 and ends
// at its first move.
double PlayingTween::Total() const {
    if (rounds != Tween::Endless) return length * rounds;
    return length > 0 ? std::numeric_limits<double>::infinity() : 0;
}

Tween TweenPlayer::Start(TweenTarget target, const TweenNumbers& goal, double seconds) {
    const Tween handle = Take();
    PlayingTween& tween = places[handle.place];
    const Mortal* owner = target.owner;
    tween.target = std::move(target);
    // Tells a tween whose owner is gone from one that never had any, as target.owner is empty in
    // both.
    tween.owned = owner;
    tween.goal = goal;
    tween.length = std::max(seconds, 0.0);
    order.push_back({handle, owner ? owner->id : 0});
    return handle;
}

Tween TweenPlayer::StartSequence() {
    const Tween handle = Start({}, TweenNumbers(0), 0);
    places[handle.place].isSequence = true;
    return handle;
}

PlayingTween* TweenPlayer::Find(const Tween& tween) {
    if (tween.place >= places.size()) return nullptr;
    PlayingTween& found = places[tween.place];
    return found.generation == tween.generation && !found.ended ? &found : nullptr;
}

void TweenPlayer::Insert(const Tween& sequence, double at, const Tween& part) {
    PlayingTween* whole = Find(sequence);
    PlayingTween* added = Find(part);
    if (!whole) Kill(part);  // it would play alone
    if (!whole || !added || added->parent != PlayingTween::None) return;
    if (added->rounds == Tween::Endless) {
        Log::Warning("A tween without end became a part of a sequence: it plays once");
        added->rounds = 1;
    }
    // The delay becomes part of the start: put in at 1 with a delay of 0.5 and a total of 2, the
    // part starts at 1.5, and the sequence lasts at least 3.5.
    added->startsAt = at + added->delay;
    added->delay = 0;
    added->parent = sequence.place;
    whole->length = std::max(whole->length, added->startsAt + added->Total());

    // Searched from the back, so parts with the same start keep the order in which they were put
    // in.
    uint32_t before = whole->last;
    while (before != PlayingTween::None && places[before].startsAt > added->startsAt) before = places[before].previous;
    const uint32_t after = before == PlayingTween::None ? whole->first : places[before].next;
    added->previous = before;
    added->next = after;
    (before == PlayingTween::None ? whole->first : places[before].next) = part.place;
    (after == PlayingTween::None ? whole->last : places[after].previous) = part.place;
}

// The handle of a part kills the whole sequence. A root that is running is only marked, as Run
// still uses it and ends it afterwards.
void TweenPlayer::Kill(const Tween& tween) {
    if (!Find(tween)) return;
    const uint32_t root = RootOf(tween.place);
    places[root].ended = true;
    if (!places[root].running) End(root);
}

void TweenPlayer::Complete(const Tween& tween) {
    if (!Find(tween)) return;
    const uint32_t root = RootOf(tween.place);
    PlayingTween& whole = places[root];
    // Makes the total finite: in round 3 with a length of 2 there are now 4 rounds, and the end
    // lies at 8.
    if (whole.rounds == Tween::Endless) whole.rounds = whole.round + 1;
    whole.hurries = true;
    if (!whole.running) Run(root, whole.time);
}

// Finds detours on the same value by its address, so targets without one are left alone. Parts of
// sequences are not looked at, nor are endless detours ended.
void TweenPlayer::EndDetours(const TweenTarget& target) {
    if (!target.owner || !target.value) return;
    VisitAllOf(*target.owner, [&target](const Tween& handle) {
        const PlayingTween& tween = *Find(handle);
        const bool isSame = tween.detour && tween.target.value == target.value;
        if (isSame && tween.rounds != Tween::Endless) Complete(handle);
        return false;
    });
}

void Tween::KillAll(const Mortal& target) {
    VisitAllOf(target, [](const Tween& tween) {
        TweenPlayer::Kill(tween);
        return false;
    });
}

void Tween::CompleteAll(const Mortal& target) {
    VisitAllOf(target, [](const Tween& tween) {
        TweenPlayer::Complete(tween);
        return false;
    });
}

bool Tween::IsAnimating(const Mortal& target) {
    bool found = false;
    VisitAllOf(target, [&found](const Tween&) { return found = true; });
    return found;
}

void Tweens::Advance(TweenUpdate update) {
    const size_t count = order.size();  // those started meanwhile wait for the next round
    for (size_t i = 0; i < count; i++) {
        const Tween handle = order[i].tween;
        const PlayingTween* tween = TweenPlayer::Find(handle);
        if (!tween || !IsDue(*tween, update)) continue;
        Step(handle.place, double(tween->unscaled ? Time::UnscaledDelta() : Time::Delta()));
    }
    // Entries leave only after the loop, as it goes by index. Parts go too, since their root moves
    // them.
    std::erase_if(order, [](const Entry& entry) {
        const PlayingTween* tween = TweenPlayer::Find(entry.tween);
        return !tween || tween->parent != PlayingTween::None;
    });
}

// Frees everything without calling onComplete or onEnd.
void Tweens::EndAll() {
    for (size_t i = 0; i < order.size(); i++) {
        const PlayingTween* tween = TweenPlayer::Find(order[i].tween);
        if (tween && tween->parent == PlayingTween::None) Free(order[i].tween.place);
    }
    order.clear();
}
