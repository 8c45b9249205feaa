#include "engine/animation/Skeleton.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float FarthestChestTurn = 70;  // degrees

BonePose InModel(const Model& model, std::span<const BonePose> local, int bone) {
    BonePose pose;
    for (; bone >= 0; bone = model.bones[size_t(bone)].parent) pose = Skeleton::Combined(local[size_t(bone)], pose);
    return pose;
}

/// Gives a bone a new turn in the model's space.
void Turn(const Model& model, int bone, const Quat& inModel, std::vector<BonePose>& local) {
    const Quat above = InModel(model, local, model.bones[size_t(bone)].parent).rotation;
    local[size_t(bone)].rotation = Inverse(above) * inModel;
}
}  // namespace

BonePose Skeleton::Combined(const BonePose& above, const BonePose& below) {
    return {above.position + above.rotation * (above.scale * below.position), above.rotation * below.rotation,
            above.scale * below.scale};
}

BonePose Skeleton::Blended(const BonePose& from, const BonePose& to, float share) {
    return {Lerp(from.position, to.position, share), Slerp(from.rotation, to.rotation, share),
            Lerp(from.scale, to.scale, share)};
}

void Skeleton::Rest(const Model& model, std::vector<BonePose>& pose) {
    pose.clear();
    for (const ModelBone& bone : model.bones) pose.push_back({bone.position, bone.rotation});
}

BonePose Skeleton::Sample(const Model& model, const Clip& clip, float time, int bone) {
    const size_t bones = model.bones.size();
    if (clip.frames <= 0) return {model.bones[size_t(bone)].position, model.bones[size_t(bone)].rotation};
    const float place = Clamp(time * Clip::FramesPerSecond, 0, float(clip.frames - 1));
    const size_t frame = size_t(place), next = std::min(frame + 1, size_t(clip.frames - 1));
    return Blended(clip.poses[frame * bones + size_t(bone)], clip.poses[next * bones + size_t(bone)],
                   place - float(frame));
}

void Skeleton::ToModel(const Model& model, std::span<const BonePose> local, std::vector<BonePose>& pose) {
    pose.resize(local.size());
    for (size_t i = 0; i < local.size(); i++) {
        const int parent = model.bones[i].parent;
        pose[i] = parent < 0 ? local[i] : Combined(pose[size_t(parent)], local[i]);
    }
}

void Skeleton::LookWithChest(const Model& model, const Vec3& goal, float weight, std::vector<BonePose>& local) {
    const int chest = model.FindBone("chest");
    if (chest < 0) return;
    Quat rest = NoTurn;
    for (int bone = chest; bone >= 0; bone = model.bones[size_t(bone)].parent) {
        rest = model.bones[size_t(bone)].rotation * rest;
    }
    const BonePose now = InModel(model, local, chest);
    const Quat sinceRest = now.rotation * Inverse(rest);
    const Quat turn = FromTo(sinceRest * Forward, goal - now.position);
    const Quat limited = Slerp(NoTurn, RotateTowards(NoTurn, turn, FarthestChestTurn), weight);
    Turn(model, chest, limited * now.rotation, local);
}

void Skeleton::Reach(const Model& model, char side, const Vec3& goal, float weight, std::vector<BonePose>& local) {
    const int upper = model.FindBone(std::string("arm") + side);
    const int lower = model.FindBone(std::string("forearm") + side);
    const int hand = model.FindBone(std::string("hand") + side);
    if (upper < 0 || lower < 0 || hand < 0) return;
    const BonePose shoulder = InModel(model, local, upper), elbow = InModel(model, local, lower),
                   wrist = InModel(model, local, hand);
    const float upperLength = Distance(shoulder.position, elbow.position);
    const float lowerLength = Distance(elbow.position, wrist.position);
    const Vec3 way = goal - shoulder.position;
    const Vec3 straight = Normalize(way);
    if (straight == Zero) return;

    // The elbow stays on the side where the animation has it, and as far out as both lengths demand.
    const float distance = Clamp(Length(way), std::abs(upperLength - lowerLength), upperLength + lowerLength);
    const float along = (distance * distance + upperLength * upperLength - lowerLength * lowerLength) / (2 * distance);
    const float aside = std::sqrt(std::max(upperLength * upperLength - along * along, 0.0f));
    Vec3 out = Normalize(ProjectOnPlane(elbow.position - shoulder.position, straight));
    if (out == Zero) out = Normalize(ProjectOnPlane({0, -1, -0.3f}, straight));
    const Vec3 newElbow = shoulder.position + straight * along + out * aside;
    const Vec3 newWrist = shoulder.position + straight * distance;
    const Vec3 forearm = Normalize(newWrist - newElbow);

    const Quat upperTurn = FromTo(elbow.position - shoulder.position, newElbow - shoulder.position);
    const Quat lowerTurn = FromTo(wrist.position - elbow.position, forearm);
    // What the hand holds looks along the forearm and stays upright.
    const ModelPoint* grip = model.FindPoint(std::string("hand") + side);
    const Quat handTurn = LookRotation(forearm) * Inverse(grip ? grip->rotation : NoTurn);

    const int bones[] = {upper, lower, hand};
    const Quat animated[] = {local[size_t(upper)].rotation, local[size_t(lower)].rotation,
                             local[size_t(hand)].rotation};
    const Quat wanted[] = {upperTurn * shoulder.rotation, lowerTurn * elbow.rotation, handTurn};
    for (int i = 0; i < 3; i++) Turn(model, bones[i], wanted[i], local);
    for (int i = 0; i < 3; i++) {
        Quat& rotation = local[size_t(bones[i])].rotation;
        rotation = Slerp(animated[i], rotation, weight);
    }
}
