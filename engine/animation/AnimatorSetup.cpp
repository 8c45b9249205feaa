#include "engine/animation/AnimatorSetup.h"

#include <algorithm>
#include <map>
#include <memory>

#include "engine/animation/Skeleton.h"
#include "engine/assets/ModelLibrary.h"
#include "engine/files/Files.h"
#include "engine/files/Json.h"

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

int ClipNamed(const Model& model, const Json& data, const std::string& name) {
    const auto found = std::ranges::find(model.clips, name, &Clip::name);
    if (found != model.clips.end()) return int(found - model.clips.begin());
    data.Complain("there is no clip " + name + " in " + model.name);
    return -1;
}
}  // namespace

AnimatorSetup::AnimatorSetup(const Model& model, const Json& data) : model(model) {
    std::vector<BonePose> rest, atRest;
    Skeleton::Rest(model, rest);
    Skeleton::ToModel(model, rest, atRest);
    for (const BonePose& bone : atRest) fromRest.push_back(Inverse(Pose(bone.position, bone.rotation, bone.scale)));

    for (size_t i = 0; i < model.clips.size(); i++) states.push_back({model.clips[i].name, int(i)});
    const Json special = data["states"];
    for (const std::string& name : special.Members()) ReadState(special[name], name);
    ReadLayer(data);
    const Json upper = data["layers"];
    for (int i = 0; i < upper.Size(); i++) ReadLayer(upper[i]);
    if (layers[0].entry < 0 && !states.empty()) layers[0].entry = 0;
}

void AnimatorSetup::ReadState(const Json& data, const std::string& name) {
    if (FindState(name) < 0) states.push_back({name});
    AnimatorState& state = states[size_t(FindState(name))];
    if (data.Has("clip")) state.clip = ClipNamed(model, data, data.Text("clip"));
    state.speed = data.Real("speed", 1);
    if (!data.Has("number")) return;
    state.chooser = FindOrAdd(numbers, data.Text("number"));
    const Json clips = data["clips"];
    for (const std::string& clip : clips.Members()) {
        state.choices.push_back({ClipNamed(model, clips, clip), clips.Real(clip)});
    }
}

void AnimatorSetup::ReadLayer(const Json& data) {
    const auto stateNamed = [&](const Json& where, std::string_view member) {
        if (!where.Has(member)) return -1;
        const int state = FindState(where.Text(member));
        if (state < 0) where.Complain("there is no state " + where.Text(member));
        return state;
    };
    AnimatorLayer& layer = layers.emplace_back();
    layer.name = data.Text("name");
    layer.entry = stateNamed(data, "entry");

    const std::vector<std::string> roots = data.Texts("bones");
    for (size_t i = 0; !roots.empty() && i < model.bones.size(); i++) {
        const ModelBone& bone = model.bones[i];
        const bool below = bone.parent >= 0 && layer.bones[size_t(bone.parent)];
        layer.bones.push_back(below || Find(roots, bone.name) >= 0);
    }

    const Json list = data["transitions"];
    for (int i = 0; i < list.Size(); i++) {
        AnimatorTransition transition;
        transition.from = stateNamed(list[i], "from");
        transition.to = stateNamed(list[i], "to");
        transition.blend = list[i].Real("blend", transition.blend);
        if (list[i].Has("trigger")) transition.trigger = FindOrAdd(triggers, list[i].Text("trigger"));
        layer.transitions.push_back(transition);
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
