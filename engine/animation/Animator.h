#pragma once
#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorSetup.h"
#include "engine/scene/Object.h"

/// Where an arm or the chest wants to point, in the world.
struct AimGoal {
    Vec3 point{0};
    float weight = 0;  // 0 as animated, 1 all the way

    bool operator==(const AimGoal&) const = default;
};

/// What a crowd's picture needs to know of a figure: one clip, or two that blend.
struct ClipBlend {
    int clip = -1;  // of the model; -1: at rest
    float time = 0;
    int nextClip = -1;
    float nextTime = 0;
    float blend = 0;  // 0 to 1
};

/// Brings a figure to life: plays states by name and tells its object's components what happens in the clips.
/// Runs after the frame's tweens. Bones are only worked out when somebody asks for them.
class Animator : public Component {
public:
    float speed = 1;           // down to 0
    bool inRealTime = false;   // goes on while game time is slow or stands
    bool keepsState = false;   // when its object is switched off and on; else it begins anew
    bool newestTells = false;  // alone: a clip that fades out keeps the rest of its events to itself
    AimGoal armL, armR, chest;

    /// A baked figure by its name, with the rules of data/animators/RULES.json if there are any: Add<Animator>("hero")
    explicit Animator(const std::string& figure, const std::string& rules = "")
        : Animator(AnimatorSetup::Of(figure, rules.empty() ? figure : rules)) {}
    /// The setup outlives the animator.
    explicit Animator(const AnimatorSetup& setup);

    /// At once; `at` is a share of the clip. An unknown state changes nothing.
    void Play(std::string_view state, int layer = 0, float at = 0);
    /// Blends over a share of the clip that is being left.
    void CrossFade(std::string_view state, float share, int layer = 0, float at = 0);
    void CrossFadeSeconds(std::string_view state, float seconds, int layer = 0, float at = 0);
    /// Waits for a transition that it sets off.
    void SetTrigger(std::string_view trigger);
    void SetNumber(std::string_view name, float number);
    void SetLayerWeight(int layer, float weight);

    const AnimatorSetup& Setup() const { return setup; }
    bool HasState(std::string_view state) const { return setup.FindState(state) >= 0; }
    std::span<const std::string> Triggers() const { return setup.triggers; }
    int LayerCount() const { return layerCount; }
    /// The newest one, also while it still blends in; empty if the layer holds nothing.
    const std::string& CurrentState(int layer = 0) const;
    /// How much of its clip has played: 2.5 in the third round of a loop.
    float Progress(int layer = 0) const;
    bool IsBlending(int layer = 0) const;

    /// Begins anew in the entry state.
    void Restart();
    /// Done by the world in each frame. An update by 0 s shows the pose and fires no events.
    void Advance(float seconds);

    /// Where a bone or a named point is now: "muzzle", "handL", "head". An unknown one is where the object is.
    BonePose PoseOf(std::string_view boneOrPoint);
    /// Makes an object a child that follows a bone or a named point.
    void Attach(Object& held, std::string_view boneOrPoint);
    void Detach(Object& held);

    ClipBlend Clips() const;
    /// Whether two clips aren't enough to show the pose.
    bool NeedsBones() const;
    /// Appends a matrix for each bone, from the model's rest pose to its pose now.
    void AddBones(std::vector<Mat4>& bones);

    void OnEnable() override;
    void OnDisable() override;

private:
    static constexpr int MostLayers = 3, MostTracks = 4;

    /// A state at work; later ones fade in over earlier ones.
    struct Track {
        int state = -1;
        int clip = -1;
        int nextEvent = 0;
        float time = 0;
        int rounds = 0;
        float faded = 0, fade = 0;  // seconds

        float Weight() const { return faded >= fade ? 1 : faded / fade; }
    };
    struct Playing {
        std::array<Track, MostTracks> tracks;
        int count = 0;
        int changes = 0;  // by which a clip's event is known to have led elsewhere
        float weight = 1;
    };
    struct Held {
        Ref<Object> object;
        int bone;
        BonePose place;
    };

    const AnimatorSetup& setup;
    std::array<Playing, MostLayers> layers;
    int layerCount = 1;
    uint32_t pendingTriggers = 0;
    std::vector<float> numbers;
    std::vector<Held> held;

    // Worked out when asked for.
    bool posed = false;
    std::array<AimGoal, 3> posedAims;
    std::vector<BonePose> pose;  // in the model's space

    void Begin(int layer, int state, float fade, float at);
    int ClipOf(const AnimatorState& state) const;
    void FollowTriggers(int layer);
    void AdvanceLayer(int layer, float seconds);
    bool AdvanceTrack(int layer, int track, float seconds);
    bool FireEvents(int layer, int track);
    bool EndClip(int layer, int track);
    const std::vector<BonePose>& Bones();
    Held Find(std::string_view boneOrPoint) const;
    void MoveHeld();
};

/// What the world does with all animators.
namespace Animators {
void Advance();
}
