#include "engine/animation/AnimatorSetup.h"

#include <algorithm>
#include <map>
#include <memory>

#include "engine/animation/Skeleton.h"
#include "engine/assets/ModelLibrary.h"
#include "engine/core/Log.h"
#include "engine/files/Files.h"
#include "engine/files/Read.h"

// What the file says, by names.
struct AnimatorSetup::StateData {
    std::string clip;
    float speed = 1;
    std::string number;
    std::map<std::string, float> clips;

    RECORD(clip, speed, number, clips)
};

struct AnimatorSetup::LayerData {
    struct Transition {
        std::string from, to, trigger;
        float blend = AnimatorTransition().blend;

        RECORD(from, to, trigger, blend)
    };

    std::string name, entry;
    std::vector<std::string> bones;
    std::vector<Transition> transitions;

    RECORD(name, entry, bones, transitions)
};

struct AnimatorSetup::Data : LayerData {
    std::map<std::string, StateData> states;
    std::vector<LayerData> layers;

    RECORD(name, entry, bones, transitions, states, layers)
};

namespace {
template <class List>
int Find(const List& list, std::string_view name) {
    const auto found = std::ranges::find(list, name);
    return found == list.end() ? -1 : int(found - list.begin());
}

int FindOrAdd(std::vector<std::string>& names, const std::string& name) {
    const int found = Find(names, name);
    if (found >= 0) return found;
    names.push_back(name);
    return int(names.size()) - 1;
}

int ClipNamed(const Model& model, const std::string& name) {
    const auto found = std::ranges::find(model.clips, name, &Clip::name);
    if (found != model.clips.end()) return int(found - model.clips.begin());
    Log::Error("An animator asks for a clip ", name, ", which ", model.name, " doesn't have");
    return -1;
}
}  // namespace

AnimatorSetup::AnimatorSetup(const Model& model, const Json& json) : model(model) {
    std::vector<BonePose> rest, atRest;
    Skeleton::Rest(model, rest);
    Skeleton::ToModel(model, rest, atRest);
    for (const BonePose& bone : atRest) fromRest.push_back(Inverse(Pose(bone.position, bone.rotation, bone.scale)));

    for (size_t i = 0; i < model.clips.size(); i++) states.push_back({model.clips[i].name, int(i)});
    const auto data = Read<Data>(json);
    for (const auto& [name, state] : data.states) AddState(name, state);
    AddLayer(data);
    for (const LayerData& layer : data.layers) AddLayer(layer);
    if (layers[0].entry < 0 && !states.empty()) layers[0].entry = 0;
}

void AnimatorSetup::AddState(const std::string& name, const StateData& data) {
    if (FindState(name) < 0) states.push_back({name});
    AnimatorState& state = states[size_t(FindState(name))];
    if (!data.clip.empty()) state.clip = ClipNamed(model, data.clip);
    state.speed = data.speed;
    if (data.number.empty()) return;
    state.chooser = FindOrAdd(numbers, data.number);
    for (const auto& [clip, number] : data.clips) state.choices.push_back({ClipNamed(model, clip), number});
}

void AnimatorSetup::AddLayer(const LayerData& data) {
    const auto stateNamed = [&](const std::string& name) {
        const int state = FindState(name);
        if (state < 0 && !name.empty()) Log::Error("An animator of ", model.name, " asks for an unknown state ", name);
        return state;
    };
    AnimatorLayer& layer = layers.emplace_back();
    layer.name = data.name;
    layer.entry = stateNamed(data.entry);
    for (size_t i = 0; !data.bones.empty() && i < model.bones.size(); i++) {
        const ModelBone& bone = model.bones[i];
        const bool below = bone.parent >= 0 && layer.bones[size_t(bone.parent)];
        layer.bones.push_back(below || Find(data.bones, bone.name) >= 0);
    }
    for (const auto& [from, to, trigger, blend] : data.transitions) {
        const int cause = trigger.empty() ? -1 : FindOrAdd(triggers, trigger);
        layer.transitions.push_back({stateNamed(from), stateNamed(to), cause, blend});
    }
}

const AnimatorSetup& AnimatorSetup::Of(const std::string& figure, const std::string& dataName) {
    static std::map<std::pair<std::string, std::string>, std::unique_ptr<const AnimatorSetup>> setups;
    auto& setup = setups[{figure, dataName}];
    if (!setup) {
        const std::string file = "animators/" + dataName + ".json";
        const Json data = Files::Exists(Files::ShippedPath(file)) ? Json::Load(file) : Json();
        setup = std::make_unique<const AnimatorSetup>(*ModelLibrary::Shared().Find(figure), data);
    }
    return *setup;
}

int AnimatorSetup::FindState(std::string_view name) const {
    const auto found = std::ranges::find(states, name, &AnimatorState::name);
    return found == states.end() ? -1 : int(found - states.begin());
}
int AnimatorSetup::FindTrigger(std::string_view name) const {
    return Find(triggers, name);
}
int AnimatorSetup::FindNumber(std::string_view name) const {
    return Find(numbers, name);
}
