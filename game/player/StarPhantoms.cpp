#include "game/player/StarPhantoms.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/PhantomFollower.h"
#include "engine/visuals/Shapes.h"

namespace {
/// Moves its limbs as another figure does.
class Mimic : public Component {
public:
    explicit Mimic(Object& original) : original(original.Get<Animator>()) {}

    void OnUpdate() override {
        constexpr float Blend = 0.1f;  // seconds
        auto& mine = *Get<Animator>();
        if (!original) return;
        mine.speed = original->speed;
        if (mine.CurrentState() == original->CurrentState()) return;
        const float progress = original->Progress();
        mine.CrossFadeSeconds(original->CurrentState(), Blend, 0, progress - std::floor(progress));
    }

private:
    const Ref<Animator> original;
};

Object& Create(Object& hero, float delay, const Color& light) {
    constexpr float TrailWidth = 0.5f, TrailSeconds = 0.2f;
    Object& phantom = Object::Create("Phantom");
    phantom.Add<Animator>("hero");
    phantom.Add<Mimic>(hero);
    auto& figure = phantom.Add<ModelRenderer>("hero");
    figure.isGhost = true;
    Material& ghost = figure.overlays.emplace_back();
    ghost.shader = "ghost";
    ghost.isExtra = true;
    ghost.Set("_Color", light);
    Object& tail = phantom.CreateChild("Trail");
    tail.transform.SetLocalPosition(Up);
    auto& trail = tail.Add<Trail>();
    trail.seconds = TrailSeconds;
    trail.width = TrailWidth;
    trail.color = Color(Vec3(light), 0.35f);
    trail.endColor = Color(Vec3(light), 0);
    tail.SetActive(true);
    auto& follower = phantom.Add<PhantomFollower>();
    follower.target = hero;
    follower.delay = delay;
    return phantom;
}
}  // namespace

std::vector<Ref<Object>> StarPhantoms::Create(Object& hero) {
    // neither red nor gold, which say something else
    return {::Create(hero, 0.05f, {0.3f, 1, 1, 1}), ::Create(hero, 0.1f, {0.4f, 0.5f, 1, 0.8f}),
            ::Create(hero, 0.15f, {1, 0.35f, 1, 0.6f})};
}
