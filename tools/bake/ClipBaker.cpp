/*
 * Turns the sparse keys of a clip recipe into a pose of the figure for each frame. Keys become
 * knots sorted by name, knots become curves, and a Poser reads the curves at one moment: it places
 * joints down the bone tree, spins and moves the body, brings hands and feet to their goals, and
 * settles the height last. BakeClip samples this frame by frame, stores bones relative to their
 * parents and then lets the loose parts swing. The work counts on parents coming before their
 * children and on bone 1 being the hips.
 */
#include "tools/bake/ClipBaker.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/core/Text.h"
#include "tools/bake/PoseCurve.h"
#include "tools/bake/Swing.h"

namespace {
using PoseKnots =
    std::map<std::string, std::vector<PoseKnot>>;  // by bone; "move", "spin" and "squash" belong to the whole

// How often the keys are played within one clip. Keys and events both ask here, so their repeats
// stay in step; 0 counts as 1, and 20 as 8.
int Rounds(const RecipeValue& recipe) {
    return std::clamp(recipe.Whole("rounds", 1), 1, 8);
}

/// Two bones that bend so that the third gets to a place.
struct Limb {
    const char *reach, *upper, *lower, *end;
    bool isLeg;
};
constexpr Limb Limbs[] = {{"stepR", "thighR", "shinR", "footR", true},
                          {"stepL", "thighL", "shinL", "footL", true},
                          {"gripR", "armR", "forearmR", "handR", false},
                          {"gripL", "armL", "forearmL", "handL", false}};

// Reach names share the recipe with bone names but are no bones, so FindBone can't tell them from
// a typing error.
bool IsReach(const std::string& name) {
    return std::ranges::any_of(Limbs, [&](const Limb& limb) { return name == limb.reach; });
}

/// Reads the keys of a clip as knots for each bone that they move.
class KeyReader {
public:
    explicit KeyReader(const Figure& figure) : figure(figure) {}

    // With two rounds, a key at 0.25 lands at 0.125 and 0.625. If the clip is mirrored, its other
    // side follows half a round later, at 0.375 and 0.875.
    PoseKnots Read(const RecipeValue& recipe) const {
        const std::vector<RecipeValue>& keys = recipe.List("keys");
        if (keys.empty()) recipe.Complain("a clip needs keys");
        PoseKnots all, base;
        const int rounds = Rounds(recipe);
        for (int round = 0; round < rounds; round++) {
            for (const RecipeValue& key : keys) {
                const float at = key.Number("at"), other = at > 0.5f ? at - 0.5f : at + 0.5f;
                ReadPose(key, (at + float(round)) / float(rounds), false, all);
                if (recipe.Flag("mirrored")) ReadPose(key, (other + float(round)) / float(rounds), true, all);
            }
        }
        // The base is read as a single key at time 0, so each name in it has one knot, which
        // StartFrom can take with front().
        ReadPose(recipe.Table("base"), 0, false, base);
        if (!recipe.Flag("loops")) StartFrom(base, all);
        all.merge(base);  // bones that no key moves stay as in the base pose
        return all;
    }

private:
    const Figure& figure;

    /// What the first key leaves open begins in the base pose; the trunk begins upright.
    void StartFrom(const PoseKnots& base, PoseKnots& all) const {
        for (auto& [name, knots] : all) {
            // The comparison is exact: a first knot at 0.01 still leaves the beginning open. The
            // knot added below goes to the end of the list, so the knots leave here out of order
            // in time.
            const bool open = std::ranges::none_of(knots, [](const PoseKnot& knot) { return knot.time == 0; });
            const int bone = figure.FindBone(name);
            if (!open) continue;
            if (const auto told = base.find(name); told != base.end()) {
                knots.push_back(told->second.front());
            } else if (bone < 0 || !figure.bones[bone].limb) {
                // Zero means no turn and no way to go, but a squash at rest is 1. Limbs without a
                // base are left out, since their value is a direction and zero points nowhere.
                knots.push_back({.value = Vec4(name == "squash" ? 1 : 0)});
            }
        }
    }

    void ReadPose(const RecipeValue& pose, float time, bool mirrored, PoseKnots& out) const {
        if (time < 0 || time > 1) pose.Complain("a key's time runs from 0 to 1 over the clip");
        const std::string ease = pose.Text("ease");
        PoseKnot knot{.time = time, .ease = PoseCurve::FindEase(ease)};
        if (knot.ease != ease) pose.Complain(Text("'", ease, "' is no ease: linear, in, out, over, hold"));
        for (const auto& [name, value] : pose.fields) {
            if (name == "at" || name == "ease" || name == "where") continue;
            // One number fills the knot. Squash has no side, so a mirrored key repeats it
            // unchanged.
            if (name == "squash") {
                knot.value = Vec4(pose.Number(name));
                out[name].push_back(knot);
                continue;
            }
            const std::vector<float> numbers = pose.Numbers(name);
            if (numbers.size() != 3 && numbers.size() != 4) pose.Complain(Text("'", name, "' has to be three numbers"));
            // The fourth number depends on the name: a limb rolls about its own direction by it,
            // and a reach lets go by it, from 0 for held to 1 for free.
            knot.value = {numbers[0], numbers[1], numbers[2], numbers.size() > 3 ? numbers[3] : 0};
            if (!Place(name, knot, mirrored, out)) pose.Complain(Text("no bone '", name, "'"));
        }
    }

    /// A side told by itself wins over what was told for both: "armL" comes after "arm".
    static void Add(std::vector<PoseKnot>& knots, const PoseKnot& knot) {
        // Comparing times exactly works because both knots copy the time of the same key. After
        // "arm" has written armR and armL, "armL" replaces just the second.
        if (!knots.empty() && knots.back().time == knot.time) knots.pop_back();
        knots.push_back(knot);
    }

    /// A bone named without its side means both, told for the right.
    bool Place(const std::string& name, const PoseKnot& knot, bool mirrored, PoseKnots& out) const {
        // An exact name goes first, so a bone "arm" would win over the pair armR and armL. The
        // middle of the body is mirrored in place, while a sided name also changes its list.
        const int bone = figure.FindBone(name);
        if (name == "move" || name == "spin" || (bone >= 0 && figure.bones[bone].Side() == 0)) {
            Add(out[name], mirrored ? Mirrored(name, knot) : knot);
        } else if (bone >= 0 || IsReach(name)) {
            const std::string other = name.substr(0, name.size() - 1) + (name.back() == 'R' ? 'L' : 'R');
            Add(out[mirrored ? other : name], mirrored ? Mirrored(name, knot) : knot);
        } else if ((figure.FindBone(name + "R") >= 0 && figure.FindBone(name + "L") >= 0) || IsReach(name + "R")) {
            // `mirrored` makes no difference here: a pose told for both sides is its own mirror
            // image.
            Add(out[name + "R"], knot);
            Add(out[name + "L"], Mirrored(name + "L", knot));
        } else {
            return false;
        }
        return true;
    }

    /// Directions and places flip in x, turns about y and z change their sign.
    PoseKnot Mirrored(const std::string& name, PoseKnot knot) const {
        // The fourth number of a reach says how far it lets go, which is the same on either side.
        if (IsReach(name)) {
            knot.value.x *= -1;
            return knot;
        }
        const int bone = figure.FindBone(name);
        const bool direction = name == "move" || (bone >= 0 && figure.bones[bone].limb);
        // A limb pointing to (0.5, -1, 0) with a roll of 15 becomes (-0.5, -1, 0) with -15, as a
        // mirror reverses the roll. A turn of (10, 20, 30) becomes (10, -20, -30).
        const Vec4 flip = direction ? Vec4(-1, 1, 1, -1) : Vec4(1, -1, -1, 1);
        knot.value *= flip;
        return knot;
    }
};

/// Bends a figure's bones at any moment of a clip.
class Poser {
public:
    std::vector<Vec3> joints;  // in the figure's space
    // Measured from the rest pose in the figure's space, not from the parent; BakeClip makes them
    // relative afterwards.
    std::vector<Quat> turns;

    // Figure and skin are kept by reference and have to outlive the poser.
    Poser(const RecipeValue& recipe, const Figure& figure, const ModelLevel& skin)
        : figure(figure), skin(skin), floats(recipe.Flag("floats")) {
        for (auto& [name, knots] : KeyReader(figure).Read(recipe))
            curves[name] = PoseCurve(knots, recipe.Flag("loops"));
        steps = curves.contains("stepR") || curves.contains("stepL");
    }

    /// `time` runs from 0 to 1 over the clip.
    void Pose(float time) {
        const std::vector<FigureBone>& bones = figure.bones;
        // Bone 0 stays at rest, whatever curve bears its name; the loops for moving and spinning
        // start at 1 too.
        joints.assign(bones.size(), bones[0].joint);
        turns.assign(bones.size(), NoTurn);
        for (size_t i = 1; i < bones.size(); i++) {
            const int parent = bones[i].parent;
            // The rest offset from the parent is only turned, so bones keep their length. One pass
            // is enough because a parent's index is lower than its child's.
            joints[i] = joints[parent] + turns[parent] * (bones[i].joint - bones[parent].joint);
            turns[i] = TurnOf(bones[i], turns[parent], time);
        }
        // Reaches come after spin and move, otherwise those would carry hands and feet off their
        // goals. The ground comes last because it needs the final pose.
        Spin(Euler(Vec3(Value("spin", time, 0))));
        Shift(Vec3(Value("move", time, 0)) * Leg());
        for (const Limb& limb : Limbs) Reach(limb, time);
        // Without steps, the lowest clay is set on the ground and then raised by the told height:
        // with a leg of 0.8 and a move of 0.5 upwards, it ends 0.4 above the ground. With steps, a
        // figure 0.05 too deep is lifted by that much, and one in the air is left there.
        if (!floats) Shift({0, steps ? std::max(0.0f, -Lowest()) : -Lowest() + Value("move", time, 0).y * Leg(), 0});
    }

    /// Flat and wide below 1, tall and thin above.
    Vec3 Squash(float time) const {
        // The volume stays the same: a height of 0.25 gives a width of 2, and 2 * 0.25 * 2 is 1.
        // The lower limit keeps the root and the division away from zero.
        const float height = std::max(Value("squash", time, 1).x, 0.05f), width = 1 / std::sqrt(height);
        return {width, height, width};
    }

private:
    const Figure& figure;
    const ModelLevel& skin;
    bool floats;
    bool steps = false;  // feet are told where to stand: the ground holds the figure, but doesn't pull it down
    // A name without a curve was not told anything: its bone follows the parent, and its reach is
    // skipped.
    std::map<std::string, PoseCurve> curves;

    // The rest height of the hips is the unit for moves and reaches, so one recipe suits short and
    // tall figures.
    float Leg() const { return std::max(figure.bones[1].joint.y, 0.1f); }

    void Shift(const Vec3& way) {
        for (size_t i = 1; i < joints.size(); i++) joints[i] += way;
    }

    Vec4 Value(const std::string& name, float time, float otherwise) const {
        const auto found = curves.find(name);
        return found == curves.end() ? Vec4(otherwise) : found->second.At(time);
    }

    Quat TurnOf(const FigureBone& bone, const Quat& parent, float time) const {
        const auto found = curves.find(bone.name);
        if (found == curves.end()) return parent;
        const Vec4 value = found->second.At(time);
        const Vec3 goal(value);
        // Trunk bones turn on top of their parent.
        if (!bone.limb) return parent * Euler(goal);
        // A limb's direction counts in the figure's space, not the parent's. The parent first
        // carries the bone along, FromTo swings it from there to the goal, and the roll about the
        // goal comes last. So a bent trunk moves the shoulder but not where the arm points.
        return AngleAxis(value.w, goal) * FromTo(parent * (bone.tail - bone.joint), goal) * parent;
    }

    /// Turns everything about the hips, whatever the limbs were told.
    void Spin(const Quat& spin) {
        for (size_t i = 1; i < joints.size(); i++) {
            // The pivot is joint 1 itself. It is handled first and lands on its old place, so the
            // later joints still turn about the same point.
            joints[i] = joints[1] + spin * (joints[i] - joints[1]);
            turns[i] = spin * turns[i];
        }
    }

    /// Turns a bone about its joint, with all that hangs on it.
    void Turn(int bone, const Quat& turn) {
        std::vector<bool> hangs(joints.size());
        const Vec3 joint = joints[bone];
        for (int i = bone; i < int(joints.size()); i++) {
            // Since children come after their parents, it is already known whether the parent
            // hangs on the bone.
            hangs[i] = i == bone || (figure.bones[i].parent >= 0 && hangs[figure.bones[i].parent]);
            if (!hangs[i]) continue;
            joints[i] = joint + turn * (joints[i] - joint);
            turns[i] = Normalize(turn * turns[i]);
        }
    }

    /// Brings a hand or a foot where it was told to be. Elbows go where the arm was told to point.
    void Reach(const Limb& limb, float time) {
        const auto found = curves.find(limb.reach);
        const int upper = figure.FindBone(limb.upper), lower = figure.FindBone(limb.lower),
                  end = figure.FindBone(limb.end);
        if (found == curves.end() || upper < 0 || lower < 0 || end < 0) return;
        const Vec4 told = found->second.At(time);
        const Vec3 way = Vec3(told) * Leg(), points = Direction(limb.upper, time);
        // At 0 the limb lets go and keeps the pose its bones were told; values between blend the
        // turns.
        const float hold = 1 - Clamp01(told.w);
        // Taken before Bend, which drags the hand along; the last Turn gives the hand this turn
        // back.
        Quat endTurn = turns[end];
        // Measured from the shoulder at rest, so a hand stays in its place while the trunk moves.
        Vec3 goal = figure.bones[upper].joint + way, side = points;
        if (limb.isLeg) {
            const FigureBone& foot = figure.bones[end];
            // The foot turns against the figure, not the shin. With nothing told it stands as at
            // rest, however the leg bends.
            endTurn = TurnOf(foot, NoTurn, time);
            // Leads from the ankle to the ground below the foot's tail, with the ground at height
            // 0.
            const Vec3 ball(foot.tail.x - foot.joint.x, -foot.joint.y, foot.tail.z - foot.joint.z);
            // Goal plus turned ball equals rest joint plus way plus ball, whatever the turn. So a
            // foot that tips raises its ankle while the ball stays put.
            goal = foot.joint + way + ball - endTurn * ball;  // it stands on its ball and turns about it
            side = Cross(Normalize(goal - joints[upper]), turns[1] * Right) + Flat(points);  // a knee is a hinge
        }
        Bend(upper, lower, end, goal, side, hold);
        Turn(end, Slerp(NoTurn, endTurn * Inverse(turns[end]), hold));
    }

    /// Turns two bones so that the joint after them gets to `goal`, and the one between them sticks out to a side.
    void Bend(int upper, int lower, int end, const Vec3& goal, const Vec3& side, float hold) {
        const Vec3 middle = figure.bones[lower].joint;
        // Rest lengths hold for the posed limb too, since posing doesn't stretch bones.
        const float first = Distance(figure.bones[upper].joint, middle),
                    second = Distance(middle, figure.bones[end].joint);
        const Vec3 way = goal - joints[upper], ahead = Normalize(way);
        // Keeps the three joints a real triangle. Two bones of 0.4 reach at most 0.7992, so a goal
        // 1.0 away leaves the limb almost straight and the hand or foot short of it.
        const float far = std::clamp(Length(way), std::abs(first - second) + 0.001f, (first + second) * 0.999f);
        // The law of cosines, seen from the upper joint: with bones of 0.5 and a goal 0.6 away,
        // the middle joint lies 0.3 along the way and 0.4 beside it.
        const float along = (first * first - second * second + far * far) / (2 * far);
        const float aside = std::sqrt(std::max(first * first - along * along, 0.0f));
        // Just the part of `side` square to the way counts, otherwise the upper bone would change
        // its length.
        const Vec3 bent = ahead * along + Normalize(side - ahead * Dot(side, ahead)) * aside;
        const Vec3 reached = joints[upper] + ahead * far;
        // The upper bone goes first: it moves the middle joint, from which the next line aims the
        // lower bone.
        Turn(upper, Slerp(NoTurn, FromTo(joints[lower] - joints[upper], bent), hold));
        Turn(lower, Slerp(NoTurn, FromTo(joints[end] - joints[lower], reached - joints[lower]), hold));
    }

    Vec3 Direction(const std::string& limb, float time) const { return Normalize(Vec3(Value(limb, time, 0))); }

    /// The height of the lowest clay. What the wind can lift carries nobody.
    float Lowest() const {
        float lowest = 1e9f;
        for (const ModelVertex& vertex : skin.vertices) {
            const std::optional<Looseness>& loose = figure.bones[vertex.bones[0]].loose;
            if (loose && loose->wind > 0) continue;
            float height = 0;
            // Stops at the first empty weight, so the weights in use have to come first. They are
            // bytes, with 255 for the whole.
            for (int i = 0; i < 4 && vertex.weights[i] > 0; i++) {
                const int bone = vertex.bones[i];
                const Vec3 place = joints[bone] + turns[bone] * (vertex.position - figure.bones[bone].joint);
                height += place.y * float(vertex.weights[i]) / 255.0f;
            }
            lowest = std::min(lowest, height);
        }
        return lowest;
    }
};

// Gives the events in seconds. In a clip of 3 seconds with two rounds, an event at 0.5 comes at
// 0.75 and 2.25.
std::vector<ClipEvent> ReadEvents(const RecipeValue& recipe, float length) {
    std::vector<ClipEvent> events;
    for (const RecipeValue& event : recipe.List("events")) {
        if (event.items.size() < 2) recipe.Complain("an event is {time, operation} or {time, operation, number}");
        const float time = event.items[0].AsNumber();
        if (time < 0 || time > 1) recipe.Complain("an event's time runs from 0 to 1 over the clip");
        const int number = event.items.size() > 2 ? int(event.items[2].AsNumber()) : 0;
        const int rounds = Rounds(recipe);
        for (int round = 0; round < rounds; round++) {
            events.push_back({(time + float(round)) / float(rounds) * length, event.items[1].AsText(), number});
        }
    }
    // The rounds of one event were added together, so the list is out of order until here. Being
    // stable, the sort keeps events of the same moment in the recipe's order.
    std::ranges::stable_sort(events, {}, &ClipEvent::time);
    return events;
}
}  // namespace

Clip BakeClip(const RecipeValue& recipe, const Figure& figure, const ModelLevel& skin) {
    constexpr float Longest = 60, RoundingError = 0.001f;
    Clip clip;
    clip.name = recipe.Text("name");
    clip.length = recipe.Number("length", 1);
    clip.loops = recipe.Flag("loops");
    if (clip.length <= 0 || clip.length > Longest) recipe.Complain("a clip lasts up to 60 seconds");
    // Poser measures the leg and spins the figure by bone 1, so the root alone won't do.
    if (figure.bones.size() < 2) recipe.Complain("clips need a figure with bones");
    // One more frame than there are steps, so that both ends are in. The small allowance keeps a
    // product that rounding left at 12.00001 from becoming 13 steps.
    clip.frames = int(std::ceil(clip.length * Clip::FramesPerSecond - RoundingError)) + 1;
    clip.events = ReadEvents(recipe, clip.length);

    Poser poser(recipe, figure, skin);
    for (int frame = 0; frame < clip.frames; frame++) {
        const float rounds = float(frame) / Clip::FramesPerSecond / clip.length;
        // The last frame can lie past the end: a clip of 10.5 steps has frames 0 to 11, and the
        // last is at 1.048. A loop goes on from its start at 0.048, other clips hold their end.
        const float time = clip.loops && rounds >= 1 ? rounds - 1 : std::min(rounds, 1.0f);
        poser.Pose(time);
        const size_t first = clip.poses.size();
        for (size_t i = 0; i < figure.bones.size(); i++) {
            const int parent = std::max(figure.bones[i].parent, 0);
            const Quat back = Inverse(poser.turns[parent]);
            // A place is told from the parent's joint and in the parent's turn; the root, its own
            // parent here, keeps its joint as it is.
            const Vec3 place = i == 0 ? poser.joints[0] : back * (poser.joints[i] - poser.joints[parent]);
            clip.poses.push_back({place, Normalize(back * poser.turns[i])});
        }
        // Poses lie frame after frame in the order of the bones, so this is the root's pose; the
        // other bones get no squash of their own.
        clip.poses[first].scale = poser.Squash(time);
    }
    // Has to come after the loop, as it works on the clip with its frames in place.
    SwingLooseBones(figure, recipe.Number("speed"), recipe.Flag("floats"), clip);
    return clip;
}
