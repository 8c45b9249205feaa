#include "game/events/sky/Drift.h"

#include <cmath>

#include "engine/assets/ModelLibrary.h"
#include "engine/time/Time.h"
#include "game/events/sky/StepDayNightCycle.h"

/// As much of the air as the camera sees. What leaves it on one side comes back on the other.
struct Drift::Box {
    Vec3 low{0}, size{0};
    float time = 0;

    Box(const Frame& frame, float height) {
        constexpr float Depth = 30, Narrow = 18, Wide = 24, Hour = 3600;
        const float aspect = float(frame.width) / float(std::max(frame.height, 1));
        size = {std::max(Narrow, Wide * aspect), height, Depth};
        low = Flat(frame.atmosphere.heart) - Flat(size) / 2.0f;
        time = float(std::fmod(Time::Now(), Hour));
    }
    Vec3 Hold(const Vec3& place) const { return place - size * glm::floor((place - low) / size); }
};

namespace {
/// Evenly spread, however many there are; 0 to 1 along each side.
Vec3 Scattered(int number) {
    return glm::fract(Vec3(0.8191725f, 0.6710436f, 0.5497005f) * float(number + 1));
}

/// Something that happens again and again, each time somewhere else.
struct Moment {
    Vec3 place;   // 0 to 1 along each side
    float share;  // of it that has passed

    Moment(int number, float time, float seconds) {
        const float rounds = time / seconds + Scattered(number).x;
        share = glm::fract(rounds);
        place = Scattered(number * 131 + int(rounds) * 17);
    }
};
}  // namespace

Drift::Drift(Of kind) : kind(kind) {
    if (kind == Of::Leaves) leaf = ModelLibrary::Shared().Find("leaf");
}

void Drift::Set(bool isOn) {
    constexpr float Seconds = 3;
    if (!isOn && !object.IsActive()) return;
    object.SetActive(true);
    change.Kill();
    change = Tween::To(*this, share, isOn ? 1.0f : 0.0f, Seconds).SetEase(Ease::Linear);
    if (!isOn) change.OnComplete([this] { object.SetActive(false); });
}

void Drift::Show(Frame& frame) const {
    constexpr float Tall = 12, Low = 3.5f;
    const Box box(frame, kind == Of::Leaves ? Low : Tall);
    switch (kind) {
        case Of::Snow:
            return ShowSnow(frame, box, share);
        case Of::Rain:
            return ShowRain(frame, box, share);
        case Of::Leaves:
            ShowLeaves(frame, box);
            return ShowGusts(frame, box, share);
        case Of::Embers:
            return ShowEmbers(frame, box, share);
    }
}

void Drift::ShowSnow(Frame& frame, const Box& box, float share) {
    constexpr int Most = 400;
    for (int i = 0; i < int(float(Most) * share); i++) {
        const Vec3 seed = Scattered(i);
        const Vec3 way(-1.1f - seed.y, -1.4f - seed.x, 0.5f * seed.z);
        const Vec3 sway = Vec3(std::sin(box.time * (0.8f + seed.x) + 40 * seed.y), 0, 0) * 0.35f;
        Particle flake;
        flake.shape = Particle::Shape::Disc;
        flake.position = box.Hold(seed * box.size + way * box.time) + sway;
        flake.size = 0.035f + 0.05f * seed.z * seed.z;
        flake.color = {1, 1, 1, 0.9f};
        flake.seed = seed.x;
        frame.particles.push_back(flake);
    }
}

void Drift::ShowRain(Frame& frame, const Box& box, float share) {
    constexpr int Drops = 300, Splashes = 100;
    constexpr Vec3 Way{2.5f, -19, 0};
    for (int i = 0; i < int(float(Drops) * share); i++) {
        const Vec3 seed = Scattered(i);
        Particle drop;
        drop.shape = Particle::Shape::Spark;
        drop.position = box.Hold(seed * box.size + Way * ((0.85f + 0.3f * seed.z) * box.time));
        drop.stretch = Way * 0.022f;
        drop.size = 0.028f;
        drop.color = {0.74f, 0.86f, 1, 0.7f};
        drop.seed = seed.x;
        frame.particles.push_back(drop);
    }
    for (int i = 0; i < int(float(Splashes) * share); i++) {
        constexpr float Seconds = 0.45f, Widest = 0.22f;
        const Moment hit(i, box.time, Seconds);
        Particle ring;
        ring.shape = Particle::Shape::Ring;
        ring.position = Flat(box.Hold(hit.place * box.size)) + Up * 0.06f;
        ring.size = Widest * std::sqrt(hit.share);
        ring.color = {0.75f, 0.86f, 1, 0.55f * (1 - hit.share)};
        ring.seed = hit.place.x;
        frame.particles.push_back(ring);
    }
}

void Drift::ShowLeaves(Frame& frame, const Box& box) const {
    constexpr int Most = 56;
    constexpr float Speed = 6.5f;
    static const Color Tints[] = {Hex("#b8763c"), Hex("#a8913a"), Hex("#7f8f3e"), Hex("#9a5638")};
    for (int i = 0; i < int(float(Most) * share); i++) {
        const Vec3 seed = Scattered(i);
        const float gust = box.time + 0.5f * std::sin(box.time * 0.9f + 6 * seed.x);  // they hurry, and linger
        const Vec3 way = StepDayNightCycle::WindWay * (Speed * (0.7f + 0.6f * seed.y) * gust);
        const float hop = std::abs(std::sin(box.time * (1 + seed.z) + 20 * seed.y));
        Figure& figure = frame.figures.emplace_back();
        figure.model = leaf;
        const Vec3 place = Flat(box.Hold(seed * box.size + way)) + Up * (0.1f + (0.4f + 2 * seed.x) * hop * hop);
        const float turn = 260 * box.time * (0.5f + seed.z) + 360 * seed.y;
        figure.matrix = Pose(place, Euler(turn, turn * 0.6f, 30 * seed.x), Vec3(1.3f + 1.1f * seed.z));
        figure.castsShadow = false;
        figure.look.color = Tints[i % int(std::size(Tints))];
    }
}

/// A line that the wind draws: it runs ahead, curls once, and is gone.
void Drift::ShowGusts(Frame& frame, const Box& box, float share) {
    constexpr int Most = 7, Points = 18;
    constexpr float Seconds = 1.5f, Length = 7, Curl = 0.7f;
    for (int i = 0; i < int(float(Most) * share); i++) {
        const Moment gust(i, box.time, Seconds * (1 + 0.4f * Scattered(i).y));
        const Vec3 start = Flat(box.Hold(gust.place * box.size)) + Up * (0.8f + 1.6f * gust.place.y);
        const float head = 1.5f * gust.share, tail = head - 0.5f;
        Ribbon line;
        line.first = int(frame.ribbonPoints.size());
        line.count = Points;
        line.pattern = Ribbon::Pattern::Soft;
        for (int k = 0; k < Points; k++) {
            const float at = float(k) / (Points - 1), along = Clamp01(Lerp(tail, head, at));
            const float round = Clamp01((along - 0.55f) / 0.35f) * 2 * Pi;
            const Vec3 loop =
                StepDayNightCycle::WindWay * (Curl * std::sin(round)) + Up * (Curl * (1 - std::cos(round)));
            frame.ribbonPoints.push_back({start + StepDayNightCycle::WindWay * (Length * along) + loop,
                                          0.085f * std::sin(Pi * at) + 0.005f,
                                          Color(1, 1, 1, 0.5f * std::sin(Pi * at) * std::sin(Pi * gust.share))});
        }
        frame.ribbons.push_back(line);
    }
}

/// What burns high above rains down as sparks.
void Drift::ShowEmbers(Frame& frame, const Box& box, float share) {
    constexpr int Most = 120;
    for (int i = 0; i < int(float(Most) * share); i++) {
        const Vec3 seed = Scattered(i);
        const Vec3 way(-2.2f - seed.x, -3 - 2 * seed.y, -2.2f);
        const float flicker = 0.6f + 0.4f * std::sin(box.time * 9 + 50 * seed.z);
        Particle ember;
        ember.shape = Particle::Shape::Glow;
        ember.position = box.Hold(seed * box.size + way * box.time);
        ember.size = 0.06f + 0.07f * seed.z;
        ember.color = {1, 0.5f, 0.15f, flicker};
        ember.shine = 1;
        ember.seed = seed.x;
        frame.particles.push_back(ember);
    }
}
