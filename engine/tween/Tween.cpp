/*
 * Builds tweens for transforms and lets callers shape them. A TweenTarget reads and writes the
 * value, and TweenPlayer gets it together with a goal and a length. Jumps, punches and shakes also
 * give the player a detour, a function from the fraction done to an offset. The methods that set
 * something look the tween up by its handle, do nothing if it is no longer found, and return the
 * tween so that calls can be chained.
 */
#include "engine/tween/Tween.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Random.h"
#include "engine/scene/Scene.h"
#include "engine/tween/TweenPlayer.h"

namespace {
// Reads the whole position afresh for each write and replaces one axis, so tweens on different
// axes of one transform don't undo each other.
TweenTarget Coordinate(Transform& transform, int axis) {
    return TweenTarget::Value(
        transform.object, [&transform, axis] { return transform.Position()[axis]; },
        [&transform, axis](float value) {
            Vec3 position = transform.Position();
            position[axis] = value;
            transform.SetPosition(position);
        });
}

// The same for one axis of the local position.
TweenTarget LocalCoordinate(Transform& transform, int axis) {
    return TweenTarget::Value(
        transform.object, [&transform, axis] { return transform.LocalPosition()[axis]; },
        [&transform, axis](float value) {
            Vec3 position = transform.LocalPosition();
            position[axis] = value;
            transform.SetLocalPosition(position);
        });
}

/// Turns from wherever the object looks when the tween begins to a goal, the short way round.
struct ShortTurn {
    Transform& transform;
    bool local;
    Quat goal, start = NoTurn;

    // The tweened number is the share of the turn, not an angle: its goal is 1 and only x counts.
    // Reading reports no value but notes the rotation from which the turn starts.
    void operator()(TweenTarget::Access access, TweenNumbers& share) {
        if (access == TweenTarget::Access::Read) {
            start = local ? transform.LocalRotation() : transform.Rotation();
            return;
        }
        // The turn that, applied after start, leads to the goal: start * between = goal.
        Quat between = Inverse(start) * goal;
        // A quaternion and its negative are the same rotation, but a negative w means more than
        // half a turn. A way of 270 degrees becomes 90 the other way round.
        if (between.w < 0) between = -between;
        const Vec3 axis(between.x, between.y, between.z);
        // The vector part is as long as the sine of half the angle and w is its cosine, hence
        // atan2 and the doubling.
        const float degrees = Degrees(2 * std::atan2(Length(axis), between.w));
        // Always reckoned from start, so errors don't add up from frame to frame. A share above 1,
        // as from a back ease, turns past the goal.
        const Quat now = Normalize(start * AngleAxis(degrees * float(share.x), axis));
        local ? transform.SetLocalRotation(now) : transform.SetRotation(now);
    }
};

// Mixes a regular swing from side to side with chance, which takes over fully at a randomness of
// 90. With randomness 45 and strength 2, an even jolt that draws 0.4 comes to 2 * (0.5 + 0.2) =
// 1.4.
TweenNumbers Jolt(const TweenNumbers& strength, float randomness, uint32_t seed, int number) {
    // Seeded by shake and jolt number, so asking for the same jolt again gives the same place.
    // Shaking relies on this, as it works its jolts out anew at each call.
    Random chance(seed + uint64_t(number) * 7919);
    const double side = number % 2 == 0 ? 1 : -1;
    const double wildness = double(Clamp01(randomness / 90));
    TweenNumbers jolt = strength;
    for (int i = 0; i < 4; i++) jolt[i] *= side * (1 - wildness) + double(chance.Range(-1, 1)) * wildness;
    return jolt;
}

// Shakes have chance of their own: they go the same way with a picture and without.
PerScene<uint32_t> shakes;

// Vibrato is swings per second: 10 over 0.55 s makes 5. At least two are needed, as the last one
// only leads back home.
int Swings(int vibrato, float seconds) {
    return std::max(int(float(vibrato) * seconds), 2);
}
}  // namespace

TweenTarget TweenTarget::Position(Transform& transform) {
    return Value(
        transform.object, [&transform] { return transform.Position(); },
        [&transform](const Vec3& position) { transform.SetPosition(position); });
}
TweenTarget TweenTarget::LocalPosition(Transform& transform) {
    // The address serves as the name, not the letter; being static, it is the same at each call.
    static constexpr char Name = 'p';
    return Value(
        transform.object, [&transform] { return transform.LocalPosition(); },
        [&transform](const Vec3& position) { transform.SetLocalPosition(position); }, &Name);
}
TweenTarget TweenTarget::Scale(Transform& transform) {
    static constexpr char Name = 's';
    return Value(
        transform.object, [&transform] { return transform.LocalScale(); },
        [&transform](const Vec3& scale) { transform.SetLocalScale(scale); }, &Name);
}
TweenTarget TweenTarget::ExtraTurn(Transform& transform) {
    // Remembers the degrees it has added so far. Going from 30 to 45, it takes its 30 back and
    // puts 45 on, instead of adding up to 75. Turns that others multiply on from the left
    // meanwhile are kept.
    return {.owner = transform.object,
            .access = [&transform, before = Zero](Access access, TweenNumbers& degrees) mutable {
                if (access == Access::Read) {
                    degrees = TweenValues::ToNumbers(before);
                    return;
                }
                const Vec3 now(degrees);
                const Quat withoutUs = transform.LocalRotation() * Inverse(Euler(before));
                // Each write builds on the rotation left by the last one, so rounding errors would
                // grow without the Normalize.
                transform.SetLocalRotation(Normalize(withoutUs * Euler(now)));
                before = now;
            }};
}

Tween Tween::Start(TweenTarget target, const TweenNumbers& goal, float seconds) {
    return TweenPlayer::Start(std::move(target), goal, double(seconds));
}

Tween Tween::Move(Transform& transform, const Vec3& goal, float seconds) {
    return To(TweenTarget::Position(transform), goal, seconds);
}
Tween Tween::MoveX(Transform& transform, float goal, float seconds) {
    return To(Coordinate(transform, 0), goal, seconds);
}
Tween Tween::MoveY(Transform& transform, float goal, float seconds) {
    return To(Coordinate(transform, 1), goal, seconds);
}
Tween Tween::MoveZ(Transform& transform, float goal, float seconds) {
    return To(Coordinate(transform, 2), goal, seconds);
}
Tween Tween::MoveLocal(Transform& transform, const Vec3& goal, float seconds) {
    return To(TweenTarget::LocalPosition(transform), goal, seconds);
}
Tween Tween::MoveLocalX(Transform& transform, float goal, float seconds) {
    return To(LocalCoordinate(transform, 0), goal, seconds);
}
Tween Tween::MoveLocalY(Transform& transform, float goal, float seconds) {
    return To(LocalCoordinate(transform, 1), goal, seconds);
}
Tween Tween::MoveLocalZ(Transform& transform, float goal, float seconds) {
    return To(LocalCoordinate(transform, 2), goal, seconds);
}
Tween Tween::MoveBy(Transform& transform, const Vec3& way, float seconds) {
    return Move(transform, way, seconds).SetRelative();
}

Tween Tween::Jump(Transform& transform, const Vec3& goal, float height, int hops, float seconds) {
    Tween jump = Move(transform, goal, seconds).SetEase(Ease::Linear);
    // Each hop is a parabola that reaches the full height halfway. With 2 hops and height 3, a
    // fraction of 0.125 is a quarter of the first hop and gives 3 * 4 * 0.25 * 0.75 = 2.25. Fewer
    // than one hop counts as one.
    TweenPlayer::Find(jump)->detour = [height, hops = std::max(hops, 1)](float fraction) {
        const float hop = fraction * float(hops);
        const float along = fraction >= 1 ? 1 : hop - std::floor(hop);
        return TweenNumbers(0, height * 4 * along * (1 - along), 0, 0);
    };
    return jump;
}

Tween Tween::Turn(Transform& transform, const Quat& goal, float seconds) {
    // The goal is a share of 1 in the first number; ShortTurn holds the real goal.
    return Start({transform.object, ShortTurn{transform, false, goal}}, {1, 0, 0, 0}, seconds);
}
Tween Tween::Turn(Transform& transform, const Vec3& degrees, float seconds) {
    // The degrees become a rotation first, so full turns are lost and the short way is taken.
    return Turn(transform, Euler(degrees), seconds);
}
Tween Tween::TurnLocal(Transform& transform, const Quat& goal, float seconds) {
    return Start({transform.object, ShortTurn{transform, true, goal}}, {1, 0, 0, 0}, seconds);
}
Tween Tween::TurnLocal(Transform& transform, const Vec3& degrees, float seconds) {
    return TurnLocal(transform, Euler(degrees), seconds);
}
// Tweens the degrees themselves, so 720 makes two whole turns, where Turn would find no way to go.
Tween Tween::TurnBy(Transform& transform, const Vec3& degrees, float seconds) {
    return To(TweenTarget::ExtraTurn(transform), degrees, seconds);
}

Tween Tween::Scale(Transform& transform, const Vec3& goal, float seconds) {
    return To(TweenTarget::Scale(transform), goal, seconds);
}
Tween Tween::Scale(Transform& transform, float goal, float seconds) {
    return Scale(transform, Vec3(goal), seconds);
}
Tween Tween::PunchScale(Transform& transform, const Vec3& strength, float seconds, const PunchOptions& options) {
    return Punch(TweenTarget::Scale(transform), strength, seconds, options);
}
// Works on the local position, so the shake goes along with a parent that moves.
Tween Tween::ShakePosition(Transform& transform, const Vec3& strength, float seconds, const ShakeOptions& options) {
    return Shake(TweenTarget::LocalPosition(transform), strength, seconds, options);
}

// Neither has a goal: the way stays empty and all of it is a detour.
Tween Tween::StartDetour(TweenTarget target, float seconds, Callback<TweenNumbers(float)> detour) {
    // Has to come before Start, because the target is moved away there.
    TweenPlayer::EndDetours(target);
    const Tween tween = Start(std::move(target), TweenNumbers(0), seconds);
    PlayingTween& playing = *TweenPlayer::Find(tween);
    playing.measured = true;
    playing.detour = std::move(detour);
    return tween;
}

Tween Tween::StartPunch(TweenTarget target, const TweenNumbers& strength, float seconds, const PunchOptions& options) {
    const int swings = Swings(options.vibrato, seconds);
    return StartDetour(std::move(target), seconds, [strength, swings, elasticity = options.elasticity](float fraction) {
        // Swing by swing to the one side and the other, each weaker than the last, the final one back home.
        const auto peak = [&](int number) {
            // The place before the first swing and the last one are home, so the punch begins and
            // ends without an offset. With 4 swings and elasticity 1 the peaks are 1, -0.75, 0.5
            // and 0.
            if (number < 0 || number >= swings - 1) return 0.0f;
            const float size = 1 - float(number) / float(swings);
            return number % 2 == 0 ? size : -size * elasticity;
        };
        // At fraction 1 the product is already one past the last swing. Held at the last, along
        // becomes 1 and the offset is exactly 0.
        const int number = std::min(int(fraction * float(swings)), swings - 1);
        // Each swing starts fast and slows down towards its peak.
        const float along = Eased(Ease::OutQuad, fraction * float(swings) - float(number));
        return strength * double(Lerp(peak(number - 1), peak(number), along));
    });
}

Tween Tween::StartShake(TweenTarget target, const TweenNumbers& strength, float seconds, const ShakeOptions& options) {
    // Carries all it needs by value and keeps nothing between calls: the offset follows from the
    // fraction alone.
    struct Shaking {
        TweenNumbers strength;
        uint32_t seed;
        int16_t jolts;
        bool fadesOut;
        float randomness;

        TweenNumbers Place(int number) const {
            // As with the punch, the shake sets out from zero and its last jolt leads back there.
            if (number < 0 || number >= jolts - 1) return TweenNumbers(0);
            // With 5 jolts that fade out, the sizes are 1, 0.8, 0.6 and 0.4 before the way home.
            const double size = fadesOut ? 1 - double(number) / jolts : 1;
            return Jolt(strength, randomness, seed, number) * size;
        }
        TweenNumbers operator()(float fraction) const {
            const int number = std::min(int(fraction * float(jolts)), jolts - 1);
            const double along = double(Clamp01(fraction * float(jolts) - float(number)));
            const TweenNumbers from = Place(number - 1);
            return from + (Place(number) - from) * along;
        }
    };
    // Jolts are held in an int16_t, so a long or very quick shake is limited to what fits.
    const int jolts = std::min(Swings(options.vibrato, seconds), INT16_MAX);
    return StartDetour(std::move(target), seconds,
                       Shaking{strength, ++shakes.Get(), int16_t(jolts), options.fadesOut, options.randomness});
}

Tween Tween::Sequence() {
    return TweenPlayer::StartSequence();
}
Tween& Tween::Append(const Tween& next) {
    PlayingTween* sequence = TweenPlayer::Find(*this);
    // Moves the start to the present end. In a sequence 3 s long the next tween starts at 3, and
    // so does whatever is joined to it afterwards.
    if (sequence) sequence->latestStart = sequence->length;
    return Join(next);
}
Tween& Tween::Join(const Tween& next) {
    const PlayingTween* sequence = TweenPlayer::Find(*this);
    // Starts beside the tween appended last, as latestStart is left where it was.
    TweenPlayer::Insert(*this, sequence ? sequence->latestStart : 0, next);
    return *this;
}
Tween& Tween::Insert(float at, const Tween& next) {
    TweenPlayer::Insert(*this, double(at), next);
    return *this;
}
Tween& Tween::Wait(float seconds) {
    // Only the length grows, so the next Append starts later while a Join still goes beside the
    // last appended tween. Negative times count as 0.
    if (PlayingTween* sequence = TweenPlayer::Find(*this)) sequence->length += double(std::max(seconds, 0.0f));
    return *this;
}
Tween& Tween::Call(Callback<void()> call) {
    // A call in a sequence is a tween of no length and without a target, whose completion makes
    // the call.
    return Append(Start({}, TweenNumbers(0), 0).OnComplete(std::move(call)));
}

Tween& Tween::SetEase(Ease ease, float overshoot) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) {
        tween->ease = ease;
        tween->overshoot = overshoot;
    }
    return *this;
}
Tween& Tween::SetEase(Callback<float(float)> curve) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->curve = std::move(curve);
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->delay = double(seconds);
    return *this;
}
Tween& Tween::SetLoops(int count, TweenLoop loop) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) {
        // Endless is passed through as it is; any other count below 1, such as 0, becomes one
        // round.
        tween->rounds = count == Endless ? Endless : std::max(count, 1);
        tween->loop = loop;
    }
    return *this;
}
Tween& Tween::SetUpdate(TweenUpdate update) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->update = update;
    return *this;
}
Tween& Tween::SetUnscaled(bool on) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->unscaled = on;
    return *this;
}
Tween& Tween::SetRelative() {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->relative = true;
    return *this;
}
Tween& Tween::OnComplete(Callback<void()> call) {
    // There is room for one callback: setting another replaces the first, and with it the call of
    // a tween made by Call.
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->onComplete = std::move(call);
    return *this;
}
Tween& Tween::OnEnd(Callback<void()> call) {
    if (PlayingTween* tween = TweenPlayer::Find(*this)) tween->onEnd = std::move(call);
    return *this;
}

bool Tween::IsPlaying() const {
    // The pointer turns into a bool: true for as long as the player still finds the tween.
    return TweenPlayer::Find(*this);
}
void Tween::Kill() {
    TweenPlayer::Kill(*this);
}
void Tween::Complete() {
    TweenPlayer::Complete(*this);
}
