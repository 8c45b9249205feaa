#pragma once
#include <concepts>
#include <cstdint>

#include "engine/core/Callback.h"
#include "engine/core/Math.h"
#include "engine/scene/Object.h"
#include "engine/tween/Ease.h"

/// What any value becomes while it is animated. Double precision keeps large whole numbers exact.
using TweenNumbers = glm::dvec4;

/// A value that can be animated, and whose it is: tweens end silently with the owner, a sequence with its last one.
struct TweenTarget {
    enum class Access { Read, Write };

    Ref<const Mortal> owner;
    Callback<void(Access, TweenNumbers&)> access;
    const void* value = nullptr;  // tells it from the owner's others, if it can be punched and shaken

    /// A field of an object or component.
    template <class T>
    static TweenTarget Field(const Mortal& owner, T& field);
    /// Anything with a way to read and to write it.
    template <class Get, class Set>
    static TweenTarget Value(const Mortal& owner, Get get, Set set, const void* value = nullptr);

    static TweenTarget Position(Transform& transform);
    static TweenTarget LocalPosition(Transform& transform);
    static TweenTarget Scale(Transform& transform);
    /// Turns about the object's own axes, in degrees, on top of whatever else turns it.
    static TweenTarget ExtraTurn(Transform& transform);
};

enum class TweenUpdate : uint8_t { Frame, AfterFrame, Physics };
enum class TweenLoop : uint8_t { Restart, BackAndForth, GoOn };

struct PunchOptions {
    int vibrato = 10;      // swings in a second
    float elasticity = 1;  // how far it swings to the other side, 0 to 1
};

struct ShakeOptions {
    int vibrato = 10;       // jolts in a second
    float randomness = 90;  // 0 shakes along one line, 90 in all directions
    bool fadesOut = true;   // else it ends as strong as it began
};

/// A change over time, and the handle to it. It starts by itself; the handle may be thrown away.
/// Tween::Move(transform, goal, 0.3f).SetEase(Ease::OutBack).SetDelay(0.1f).OnComplete([] { ... });
class Tween {
public:
    static constexpr int Endless = -1;  // loops

    uint32_t place = 0, generation = 0;  // tell it apart from all others

    // A transform's place, turn and size. Goals lie in the world unless they are called local.
    static Tween Move(Transform& transform, const Vec3& goal, float seconds);
    static Tween MoveX(Transform& transform, float goal, float seconds);
    static Tween MoveY(Transform& transform, float goal, float seconds);
    static Tween MoveZ(Transform& transform, float goal, float seconds);
    static Tween MoveLocal(Transform& transform, const Vec3& goal, float seconds);
    static Tween MoveLocalX(Transform& transform, float goal, float seconds);
    static Tween MoveLocalY(Transform& transform, float goal, float seconds);
    static Tween MoveLocalZ(Transform& transform, float goal, float seconds);
    /// Adds to wherever the transform is by then; several of them add up.
    static Tween MoveBy(Transform& transform, const Vec3& way, float seconds);
    /// Hops on its way to the goal.
    static Tween Jump(Transform& transform, const Vec3& goal, float height, int hops, float seconds);
    /// Turns the short way round.
    static Tween Turn(Transform& transform, const Quat& goal, float seconds);
    static Tween Turn(Transform& transform, const Vec3& degrees, float seconds);
    static Tween TurnLocal(Transform& transform, const Quat& goal, float seconds);
    static Tween TurnLocal(Transform& transform, const Vec3& degrees, float seconds);
    /// About the object's own axes; whole rounds count, and several of them add up.
    static Tween TurnBy(Transform& transform, const Vec3& degrees, float seconds);
    static Tween Scale(Transform& transform, const Vec3& goal, float seconds);
    static Tween Scale(Transform& transform, float goal, float seconds);
    static Tween PunchScale(Transform& transform, const Vec3& strength, float seconds,
                            const PunchOptions& options = {});
    static Tween ShakePosition(Transform& transform, const Vec3& strength, float seconds,
                               const ShakeOptions& options = {});

    /// Any real or whole number, vector or colour: Tween::To(image, image.fill, 1, 0.2f)
    template <class T>
    static Tween To(const Mortal& owner, T& field, const std::type_identity_t<T>& goal, float seconds);
    /// Counts from one value to another: Tween::Count(*this, 0, 1, 0.5f, [this](float alpha) { ... });
    template <class T, class Set>
    requires std::invocable<Set, T>
    static Tween Count(const Mortal& owner, T from, std::type_identity_t<T> to, float seconds, Set set);
    template <class T>
    static Tween To(TweenTarget target, const T& goal, float seconds);
    /// A blow away from the value, from which it swings back.
    template <class T>
    static Tween Punch(TweenTarget target, const T& strength, float seconds, const PunchOptions& options = {});
    /// Jolts around the value and ends on it.
    template <class T>
    static Tween Shake(TweenTarget target, const T& strength, float seconds, const ShakeOptions& options = {});

    // Several tweens as one: Tween::Sequence().Append(Tween::Scale(...)).Wait(0.5f).Join(...).Call([] { ... })
    static Tween Sequence();
    Tween& Append(const Tween& next);  // after everything so far
    Tween& Join(const Tween& next);    // together with the one appended last
    Tween& Insert(float at, const Tween& next);
    Tween& Wait(float seconds);
    Tween& Call(Callback<void()> call);

    Tween& SetEase(Ease ease, float overshoot = UsualOvershoot);  // OutQuad unless set
    Tween& SetEase(Callback<float(float)> curve);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, TweenLoop loop = TweenLoop::Restart);
    Tween& SetUpdate(TweenUpdate update);
    Tween& SetUnscaled(bool on = true);  // goes on while game time is slow or stands
    /// The goal counts from wherever the value is by then; several such tweens add up.
    Tween& SetRelative();
    Tween& OnComplete(Callback<void()> call);  // it reached its end
    Tween& OnEnd(Callback<void()> call);       // it completed or was killed

    bool IsPlaying() const;
    void Kill();      // stops where it is
    void Complete();  // jumps to its end; an endless one to the end of its round

    /// A target is the object for its transform, else the owner that was named. A sequence counts as a whole.
    static void KillAll(const Mortal& target);
    static void CompleteAll(const Mortal& target);
    static bool IsAnimating(const Mortal& target);

private:
    static Tween Start(TweenTarget target, const TweenNumbers& goal, float seconds);
    static Tween StartDetour(TweenTarget target, float seconds, Callback<TweenNumbers(float)> detour);
    static Tween StartPunch(TweenTarget target, const TweenNumbers& strength, float seconds,
                            const PunchOptions& options);
    static Tween StartShake(TweenTarget target, const TweenNumbers& strength, float seconds,
                            const ShakeOptions& options);
};

/// Waits until a tween ends, in whatever way: co_await Tween::Scale(transform, 0, 0.3f);
inline ::Wait operator co_await(const Tween& tween) {
    return Until([tween] { return !tween.IsPlaying(); });
}

/// What the world does with all tweens.
namespace Tweens {
void Advance(TweenUpdate update);
void EndAll();
}  // namespace Tweens

/// How values become numbers and come back.
namespace TweenValues {
inline TweenNumbers ToNumbers(std::convertible_to<double> auto value) {
    return {double(value), 0, 0, 0};
}
inline TweenNumbers ToNumbers(const Vec2& value) {
    return {value.x, value.y, 0, 0};
}
inline TweenNumbers ToNumbers(const Vec3& value) {
    return {value.x, value.y, value.z, 0};
}
inline TweenNumbers ToNumbers(const Vec4& value) {
    return TweenNumbers(value);
}
template <class T>
T FromNumbers(const TweenNumbers& numbers) {
    if constexpr (std::integral<T>) {
        return T(numbers.x < 0 ? numbers.x - 0.5 : numbers.x + 0.5);
    } else {
        return T(numbers);
    }
}
template <std::floating_point T>
T FromNumbers(const TweenNumbers& numbers) {
    return T(numbers.x);
}
}  // namespace TweenValues

template <class T>
TweenTarget TweenTarget::Field(const Mortal& owner, T& field) {
    return Value(
        owner, [&field] { return field; }, [&field](const T& value) { field = value; }, &field);
}

template <class Get, class Set>
TweenTarget TweenTarget::Value(const Mortal& owner, Get get, Set set, const void* value) {
    using T = std::decay_t<std::invoke_result_t<Get>>;
    const auto access = [get, set](Access access, TweenNumbers& numbers) mutable {
        if (access == Access::Read) {
            numbers = TweenValues::ToNumbers(get());
        } else {
            set(TweenValues::FromNumbers<T>(numbers));
        }
    };
    return {owner, access, value};
}

template <class T>
Tween Tween::To(TweenTarget target, const T& goal, float seconds) {
    return Start(std::move(target), TweenValues::ToNumbers(goal), seconds);
}
template <class T>
Tween Tween::To(const Mortal& owner, T& field, const std::type_identity_t<T>& goal, float seconds) {
    return To(TweenTarget::Field(owner, field), goal, seconds);
}
template <class T, class Set>
requires std::invocable<Set, T> Tween Tween::Count(const Mortal& owner, T from, std::type_identity_t<T> to,
                                                   float seconds, Set set) {
    return To(TweenTarget::Value(
                  owner, [from] { return from; }, std::move(set)),
              to, seconds);
}
template <class T>
Tween Tween::Punch(TweenTarget target, const T& strength, float seconds, const PunchOptions& options) {
    return StartPunch(std::move(target), TweenValues::ToNumbers(strength), seconds, options);
}
template <class T>
Tween Tween::Shake(TweenTarget target, const T& strength, float seconds, const ShakeOptions& options) {
    return StartShake(std::move(target), TweenValues::ToNumbers(strength), seconds, options);
}
