#include "tools/bake/Swing.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int StepsPerFrame = 8;
constexpr float Step = 1 / (Clip::FramesPerSecond * StepsPerFrame);
constexpr float Settling = 3;  // seconds before the first frame: time for a loop to close

class Swing {
public:
    Swing(const Figure& figure, float speed, bool floats, const Clip& clip)
        : figure(figure),
          clip(clip),
          speed(speed),
          floats(floats),
          tips(figure.bones.size()),
          now(figure.bones.size()) {}

    /// Moves on to a time, which may lie before the clip; gives the bones' turns relative to their parents.
    const std::vector<BonePose>& MoveTo(float time, bool first) {
        const float within = clip.loops ? time - std::floor(time / clip.length) * clip.length : std::max(time, 0.0f);
        const float place = std::min(within * Clip::FramesPerSecond, float(clip.frames - 1));
        const size_t frame = std::min(size_t(place), size_t(std::max(clip.frames - 2, 0)));
        poses.clear();
        for (size_t i = 0; i < figure.bones.size(); i++) {
            poses.push_back(Blend(frame, i, place - float(frame)));
            const int parent = figure.bones[i].parent;
            now[i] = parent < 0 ? Joint{poses[i].position, poses[i].rotation} : Follow(now[parent], poses[i]);
            if (figure.bones[i].loose) Hang(i, first);
        }
        return poses;
    }

private:
    struct Joint {
        Vec3 place{0};
        Quat turn{NoTurn};
    };
    struct Tip {
        Vec3 place{0}, velocity{0};
    };

    const Figure& figure;
    const Clip& clip;
    float speed;
    bool floats;
    std::vector<Tip> tips;
    std::vector<Joint> now;
    std::vector<BonePose> poses;

    BonePose Blend(size_t frame, size_t bone, float part) const {
        const size_t count = figure.bones.size(), next = std::min(frame + 1, size_t(clip.frames - 1));
        const BonePose &a = clip.poses[frame * count + bone], &b = clip.poses[next * count + bone];
        return {Lerp(a.position, b.position, part), Slerp(a.rotation, b.rotation, part), a.scale};
    }

    static Joint Follow(const Joint& parent, const BonePose& pose) {
        return {parent.place + parent.turn * pose.position, parent.turn * pose.rotation};
    }

    /// Scarves and hair don't swing through whoever wears them.
    static Vec3 OnItsSide(const Vec3& way, const Vec3& away) {
        constexpr float Closest = 0.2f;
        const float side = Dot(way, away);
        return side < Closest ? Normalize(way + away * (Closest - side)) : way;
    }

    /// What hangs from a height, in its own lengths, ends up lying on the ground.
    static Vec3 AboveGround(const Vec3& way, float height) {
        if (height < 0 || way.y >= -height) return way;
        const Vec3 aside = Normalize(Flat(way));
        return aside * std::sqrt(1 - height * height) - Up * height;
    }

    void Hang(size_t bone, bool first) {
        const Looseness& loose = *figure.bones[bone].loose;
        const Vec3 arm = figure.bones[bone].tail - figure.bones[bone].joint;
        const Vec3 goal = now[bone].place + now[bone].turn * arm;
        Tip& tip = tips[bone];
        if (first) tip.place = goal;
        const Vec3 wind(0, 0, -speed * loose.wind);
        tip.velocity += ((goal - tip.place) * loose.stiffness - tip.velocity * loose.damping + wind) * Step;
        const Vec3 free = tip.place + tip.velocity * Step;
        const Vec3 away = now[figure.bones[bone].parent].turn * Normalize(arm);
        Vec3 way = OnItsSide(Normalize(free - now[bone].place), away);
        if (!floats) way = AboveGround(way, now[bone].place.y / Length(arm));
        const Vec3 held = now[bone].place + way * Length(arm);
        tip.velocity += (held - free) / Step;
        tip.place = held;
        now[bone].turn = Normalize(FromTo(goal - now[bone].place, held - now[bone].place) * now[bone].turn);
        poses[bone].rotation = Normalize(Inverse(now[figure.bones[bone].parent].turn) * now[bone].turn);
    }
};
}  // namespace

void SwingLooseBones(const Figure& figure, float speed, bool floats, Clip& clip) {
    const size_t count = figure.bones.size();
    const bool anyLoose =
        std::ranges::any_of(figure.bones, [](const FigureBone& bone) { return bone.loose.has_value(); });
    if (!anyLoose) return;
    const Clip stiff = clip;
    Swing swing(figure, speed, floats, stiff);
    const int before = int(Settling / Step);
    for (int step = -before; step <= (clip.frames - 1) * StepsPerFrame; step++) {
        const std::vector<BonePose>& poses = swing.MoveTo(float(step) * Step, step == -before);
        if (step < 0 || step % StepsPerFrame != 0) continue;
        std::ranges::copy(poses, clip.poses.begin() + std::ptrdiff_t(step / StepsPerFrame * count));
    }
}
