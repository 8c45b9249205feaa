#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Model.h"

class Json;

/// Something a figure can do: the clip that it plays, or one of several that a number chooses.
struct AnimatorState {
    struct Choice {
        int clip = -1;
        float number = 0;
    };

    std::string name;
    int clip = -1;  // of the model
    float speed = 1;
    int chooser = -1;             // the animator's number that decides when the state begins; -1: always `clip`
    std::vector<Choice> choices;  // the nearest one is taken
};

/// What follows by itself.
struct AnimatorTransition {
    static constexpr int Any = -1;

    int from = Any;
    int to = -1;          // -1: the layer lets go
    int trigger = -1;     // -1: at the end of the clip
    float blend = 0.15f;  // seconds
};

/// Plays over the layers before it, on some of the bones.
struct AnimatorLayer {
    std::string name;
    int entry = -1;           // -1: it holds nothing until asked to
    std::vector<bool> bones;  // whether it moves them; empty: all
    std::vector<AnimatorTransition> transitions;
};

/// The states of a kind of figure and how they follow each other, shared by all figures of that kind.
/// Each clip of the model is a state of the same name; data/animators/NAME.json adds the rest:
/// {"entry": "idle", "states": {"Bite": {"clip": "attack", "speed": 1.2}},
///  "transitions": [{"from": "land", "to": "idle"}, {"to": "hit", "trigger": "Hit", "blend": 0.05}],
///  "layers": [{"name": "arms", "bones": ["chest"], "transitions": [...]}]}
class AnimatorSetup {
public:
    const Model& model;
    std::vector<AnimatorState> states;
    std::vector<AnimatorLayer> layers;
    std::vector<std::string> triggers, numbers;
    std::vector<Mat4> fromRest;  // into each bone's space

    AnimatorSetup(const Model& model, const Json& json);
    /// The one for a baked figure, made once; without data for it, its clips are all there is.
    static const AnimatorSetup& Of(const std::string& figure, const std::string& dataName);

    /// -1 if there is none.
    int FindState(std::string_view name) const;
    int FindTrigger(std::string_view name) const;
    int FindNumber(std::string_view name) const;

private:
    struct StateData;
    struct LayerData;
    struct Data;

    void AddState(const std::string& name, const StateData& data);
    void AddLayer(const LayerData& data);
};
