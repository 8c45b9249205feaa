#include "engine/animation/Animator.h"

#include <algorithm>

#include "engine/animation/Skeleton.h"
#include "engine/core/Log.h"
#include "engine/time/Time.h"

namespace {
std::vector<Animator*> moving;  // in the order in which they were switched on; those switched off leave a gap
}

Animator::Animator(const AnimatorSetup& setup) : setup(setup) {
    layerCount = std::min(int(setup.layers.size()), MostLayers);
    numbers.resize(setup.numbers.size());
    Restart();
}

void Animator::OnEnable() {
    moving.push_back(this);
}

// A component that is only disabled goes on where it was.
void Animator::OnDisable() {
    *std::ranges::find(moving, this) = nullptr;
    if (!object.IsActive() && !keepsState) Restart();
}

void Animator::Restart() {
    pendingTriggers = 0;
    for (int i = 0; i < layerCount; i++) {
        layers[size_t(i)].count = 0;
        Begin(i, setup.layers[size_t(i)].entry, 0, 0);
    }
}

void Animator::Play(std::string_view state, int layer, float at) {
    CrossFadeSeconds(state, 0, layer, at);
}

void Animator::CrossFade(std::string_view state, float share, int layer, float at) {
    if (layer < 0 || layer >= layerCount) return;
    const Playing& playing = layers[size_t(layer)];
    const int left = playing.count > 0 ? playing.tracks[size_t(playing.count - 1)].clip : -1;
    const float length = left >= 0 ? setup.model.clips[size_t(left)].length : 1;
    CrossFadeSeconds(state, share * length, layer, at);
}

void Animator::CrossFadeSeconds(std::string_view state, float seconds, int layer, float at) {
    const int found = setup.FindState(state);
    if (found >= 0 && layer >= 0 && layer < layerCount) Begin(layer, found, seconds, at);
}

int Animator::ClipOf(const AnimatorState& state) const {
    if (state.choices.empty()) return state.clip;
    const float wanted = numbers[size_t(state.chooser)];
    return std::ranges::min_element(
               state.choices, {}, [&](const AnimatorState::Choice& choice) { return std::abs(choice.number - wanted); })
        ->clip;
}

void Animator::Begin(int layer, int state, float fade, float at) {
    Playing& playing = layers[size_t(layer)];
    playing.changes++;
    posed = false;
    if (fade <= 0) playing.count = 0;
    if (playing.count == MostTracks) {
        std::move(playing.tracks.begin() + 1, playing.tracks.end(), playing.tracks.begin());
        playing.count--;
    }
    Track& track = playing.tracks[size_t(playing.count++)] = Track{};
    track.fade = fade;
    if (state < 0) return;
    track.state = state;
    track.clip = ClipOf(setup.states[size_t(state)]);
    if (track.clip < 0) return;
    const Clip& clip = setup.model.clips[size_t(track.clip)];
    track.time = Clamp01(at) * clip.length;
    while (track.nextEvent < int(clip.events.size()) && clip.events[size_t(track.nextEvent)].time < track.time) {
        track.nextEvent++;
    }
}

void Animator::SetTrigger(std::string_view trigger) {
    const int found = setup.FindTrigger(trigger);
    if (found >= 0) pendingTriggers |= 1u << found;
}
void Animator::SetNumber(std::string_view name, float number) {
    const int found = setup.FindNumber(name);
    if (found >= 0) numbers[size_t(found)] = number;
}
void Animator::SetLayerWeight(int layer, float weight) {
    if (layer < 0 || layer >= layerCount) return;
    layers[size_t(layer)].weight = Clamp01(weight);
    posed = false;
}

const std::string& Animator::CurrentState(int layer) const {
    static const std::string none;
    if (layer < 0 || layer >= layerCount) return none;
    const Playing& playing = layers[size_t(layer)];
    const int state = playing.tracks[size_t(playing.count - 1)].state;
    return state >= 0 ? setup.states[size_t(state)].name : none;
}

float Animator::Progress(int layer) const {
    if (layer < 0 || layer >= layerCount) return 0;
    const Playing& playing = layers[size_t(layer)];
    const Track& track = playing.tracks[size_t(playing.count - 1)];
    if (track.clip < 0) return 0;
    const float length = setup.model.clips[size_t(track.clip)].length;
    return float(track.rounds) + (length > 0 ? track.time / length : 1);
}

bool Animator::IsBlending(int layer) const {
    return layer >= 0 && layer < layerCount && layers[size_t(layer)].count > 1;
}

void Animator::Advance(float seconds) {
    posed = false;
    seconds *= std::max(speed, 0.0f);
    for (int i = 0; i < layerCount && seconds > 0; i++) {
        if (pendingTriggers) FollowTriggers(i);
        AdvanceLayer(i, seconds);
    }
    if (!held.empty()) MoveHeld();
}

void Animator::FollowTriggers(int layer) {
    const Playing& playing = layers[size_t(layer)];
    const int state = playing.tracks[size_t(playing.count - 1)].state;
    for (const AnimatorTransition& transition : setup.layers[size_t(layer)].transitions) {
        const uint32_t trigger = transition.trigger < 0 ? 0 : 1u << transition.trigger;
        if (!(pendingTriggers & trigger)) continue;
        if (transition.from != AnimatorTransition::Any && transition.from != state) continue;
        pendingTriggers &= ~trigger;
        Begin(layer, transition.to, transition.blend, 0);
        return;
    }
}

void Animator::AdvanceLayer(int layer, float seconds) {
    Playing& playing = layers[size_t(layer)];
    for (int i = 0; i < playing.count; i++) {
        if (!AdvanceTrack(layer, i, seconds)) return;
    }
    for (int i = 1; i < playing.count; i++) playing.tracks[size_t(i)].faded += seconds;
    // Nothing is left to see of what a later state covers.
    for (int i = playing.count - 1; i > 0; i--) {
        if (playing.tracks[size_t(i)].Weight() < 1) continue;
        std::move(playing.tracks.begin() + i, playing.tracks.begin() + playing.count, playing.tracks.begin());
        playing.count -= i;
        break;
    }
}

// False if an event or the clip's end led elsewhere.
bool Animator::AdvanceTrack(int layer, int number, float seconds) {
    Track& track = layers[size_t(layer)].tracks[size_t(number)];
    if (track.clip < 0) return true;
    const Clip& clip = setup.model.clips[size_t(track.clip)];
    track.time += seconds * setup.states[size_t(track.state)].speed;
    while (true) {
        if (!FireEvents(layer, number)) return false;
        if (track.time < clip.length) return true;
        if (!EndClip(layer, number)) return false;
        if (!clip.loops || clip.length <= 0) {
            track.time = clip.length;
            return true;
        }
        track.time -= clip.length;
        track.rounds++;
        track.nextEvent = 0;
    }
}

bool Animator::FireEvents(int layer, int number) {
    const Playing& playing = layers[size_t(layer)];
    Track& track = layers[size_t(layer)].tracks[size_t(number)];
    const Clip& clip = setup.model.clips[size_t(track.clip)];
    const int changes = playing.changes;
    const bool tells = IsLive() && (!newestTells || number == playing.count - 1);
    const float until = track.time < clip.length ? track.time : clip.length + 1;
    while (track.nextEvent < int(clip.events.size())) {
        const ClipEvent& event = clip.events[size_t(track.nextEvent)];
        if (event.time > until) break;
        track.nextEvent++;
        if (!tells) continue;
        object.Tell(&Component::OnAnimationEvent, std::string_view(event.operation), event.number);
        if (playing.changes != changes || !IsLive()) return false;
    }
    return true;
}

bool Animator::EndClip(int layer, int number) {
    const Playing& playing = layers[size_t(layer)];
    if (number != playing.count - 1) return true;
    const Track track = playing.tracks[size_t(number)];
    for (const AnimatorTransition& transition : setup.layers[size_t(layer)].transitions) {
        if (transition.trigger >= 0) continue;
        if (transition.from != AnimatorTransition::Any && transition.from != track.state) continue;
        Begin(layer, transition.to, transition.blend, 0);
        return false;
    }
    return true;
}

ClipBlend Animator::Clips() const {
    const Playing& playing = layers[0];
    const Track& newest = playing.tracks[size_t(playing.count - 1)];
    if (playing.count == 1) return {newest.clip, newest.time};
    const Track& older = playing.tracks[size_t(playing.count - 2)];
    return {older.clip, older.time, newest.clip, newest.time, newest.Weight()};
}

bool Animator::NeedsBones() const {
    if (armL.weight > 0 || armR.weight > 0 || chest.weight > 0) return true;
    for (int i = 1; i < layerCount; i++) {
        const Playing& playing = layers[size_t(i)];
        if (playing.weight > 0 && (playing.count > 1 || playing.tracks[0].clip >= 0)) return true;
    }
    return false;
}

const std::vector<BonePose>& Animator::Bones() {
    const std::array<AimGoal, 3> aims{armL, armR, chest};
    if (posed && aims == posedAims) return pose;
    posed = true;
    posedAims = aims;

    const Model& model = setup.model;
    static std::vector<BonePose> local;  // room for the work, kept for the next one
    Skeleton::Rest(model, local);
    for (int i = 0; i < layerCount; i++) {
        const Playing& playing = layers[size_t(i)];
        const std::vector<bool>& moved = setup.layers[size_t(i)].bones;
        for (int bone = 0; bone < int(local.size()); bone++) {
            if (!moved.empty() && !moved[size_t(bone)]) continue;
            const BonePose below = local[size_t(bone)];
            BonePose mixed = below;
            for (int j = 0; j < playing.count; j++) {
                const Track& track = playing.tracks[size_t(j)];
                const BonePose wanted =
                    track.clip < 0 ? below : Skeleton::Sample(model, model.clips[size_t(track.clip)], track.time, bone);
                mixed = j == 0 ? wanted : Skeleton::Blended(mixed, wanted, track.Weight());
            }
            local[size_t(bone)] = playing.weight < 1 ? Skeleton::Blended(below, mixed, playing.weight) : mixed;
        }
    }
    if (chest.weight > 0) Skeleton::LookWithChest(model, transform.ToLocal(chest.point), chest.weight, local);
    if (armL.weight > 0) Skeleton::Reach(model, 'L', transform.ToLocal(armL.point), armL.weight, local);
    if (armR.weight > 0) Skeleton::Reach(model, 'R', transform.ToLocal(armR.point), armR.weight, local);
    Skeleton::ToModel(model, local, pose);
    return pose;
}

BonePose Animator::PoseOf(std::string_view boneOrPoint) {
    const Held found = Find(boneOrPoint);
    const BonePose own{transform.Position(), transform.Rotation(), transform.Scale()};
    if (found.bone < 0) return own;
    return Skeleton::Combined(own, Skeleton::Combined(Bones()[size_t(found.bone)], found.place));
}

void Animator::AddBones(std::vector<Mat4>& bones) {
    const std::vector<BonePose>& now = Bones();
    for (size_t i = 0; i < now.size(); i++) {
        bones.push_back(Pose(now[i].position, now[i].rotation, now[i].scale) * setup.fromRest[i]);
    }
}

Animator::Held Animator::Find(std::string_view boneOrPoint) const {
    if (const ModelPoint* point = setup.model.FindPoint(boneOrPoint)) {
        return {nullptr, point->bone, {point->position, point->rotation}};
    }
    return {nullptr, setup.model.FindBone(boneOrPoint), {}};
}

void Animator::Attach(Object& other, std::string_view boneOrPoint) {
    Detach(other);
    Held added = Find(boneOrPoint);
    if (added.bone < 0) Log::Warning(*this, "has no bone or point ", boneOrPoint, " for ", other.name);
    added.object = other;
    other.SetParent(&object, false);
    held.push_back(added);
    MoveHeld();
}

void Animator::Detach(Object& other) {
    std::erase_if(held, [&](const Held& one) { return !one.object || one.object.Get() == &other; });
}

void Animator::MoveHeld() {
    for (const Held& one : held) {
        if (!one.object || one.bone < 0) continue;
        const BonePose place = Skeleton::Combined(Bones()[size_t(one.bone)], one.place);
        one.object->transform.SetLocalPosition(place.position);
        one.object->transform.SetLocalRotation(place.rotation);
    }
}

void Animators::Advance() {
    const size_t count = moving.size();  // those switched on meanwhile join the next frame
    for (size_t i = 0; i < count; i++) {
        if (Animator* animator = moving[i])
            animator->Advance(animator->inRealTime ? Time::UnscaledDelta() : Time::Delta());
    }
    std::erase(moving, nullptr);
}
