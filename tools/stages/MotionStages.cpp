// What moves by plan: tweens, arms that aim, and cameras.
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/CameraShake.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/debug/DebugDraw.h"
#include "engine/tween/Tween.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

namespace {
/// Shows its object as a box with a name.
class Marker : public Component {
public:
    std::string text;
    Color color = DebugDraw::Yellow;

    void OnLateUpdate() override {
        DebugDraw::Box(transform.Matrix(), One, color);
        DebugDraw::Write(transform.Position() + Vec3(0, 0, -1), text, DebugDraw::White, 0.35f);
    }
};

Marker& NewMarker(const Vec3& place, float size, std::string text = "") {
    Object& object = Object::Create("marker");
    Marker& marker = object.Add<Marker>();
    marker.text = std::move(text);
    object.transform.SetPosition(place);
    object.transform.SetLocalScale(size);
    object.SetActive(true);
    return marker;
}

/// Shows a figure's bones as lines, and what its hands point at.
class Bones : public Component {
public:
    void OnLateUpdate() override {
        Animator& animator = *Get<Animator>();
        const Model& model = animator.Setup().model;
        for (const ModelBone& bone : model.bones) {
            if (bone.parent < 0) continue;
            DebugDraw::Line(animator.PoseOf(model.bones[size_t(bone.parent)].name).position,
                            animator.PoseOf(bone.name).position, DebugDraw::Blue);
        }
        DebugDraw::Sphere(animator.PoseOf("head").position, 0.3f, DebugDraw::Yellow);
        for (const char* hand : {"handL", "handR"}) {
            const BonePose grip = animator.PoseOf(hand);
            DebugDraw::Arrow(grip.position, grip.position + grip.rotation * Forward, DebugDraw::Red);
        }
    }
};

Animator& NewHero(const Vec3& place) {
    Object& object = Object::Create("hero");
    Animator& animator = object.Add<Animator>("hero");
    object.Add<Bones>();
    object.transform.SetPosition(place);
    object.SetActive(true);
    return animator;
}

/// Runs in circles.
class Runner : public Component {
public:
    void OnStart() override { Get<Animator>()->Play("run_A"); }
    void OnUpdate() override {
        const float turn = float(Time::Now());
        transform.SetPose({2 * std::cos(turn), 0, 2 * std::sin(turn)}, Euler(0, -Degrees(turn), 0));
    }
};

/// Aims at two goals that circle around him.
class Gunman : public Component {
public:
    Ref<Object> left, right;

    void OnUpdate() override {
        const float turn = float(Time::Now());
        Place(*left, turn * -0.7f);
        Place(*right, turn * 1.3f + 2);
        Animator& animator = *Get<Animator>();
        animator.armL = {left->transform.Position(), 1};
        animator.armR = {right->transform.Position(), 1};
    }

private:
    static void Place(Object& goal, float turn) {
        goal.transform.SetPosition({5 * std::cos(turn), 1 + std::sin(turn * 2), 4 * std::sin(turn)});
    }
};

/// Raises one virtual camera after the other.
class Filmmaker : public Component {
public:
    std::vector<VirtualCamera*> shots;

    void OnStart() override { StartRoutine(Film()); }

private:
    Routine Film() {
        for (int i = 0;; i++) {
            VirtualCamera* shot = shots[size_t(i) % shots.size()];
            shot->SetPriority(15);
            co_await Seconds(1.9f);
            CameraShake::Play("ImpactShake");
            co_await Seconds(0.6f);
            shot->SetPriority(9);
        }
    }
};

VirtualCamera& NewShot(Object& follow, const Vec3& offset, float fieldOfView) {
    Object& object = Object::Create("shot");
    VirtualCamera& shot = object.Add<VirtualCamera>();
    shot.follow = shot.lookAt = follow;
    shot.followOffset = offset;
    shot.fieldOfView = fieldOfView;
    shot.SetPriority(9);
    object.SetActive(true);
    return shot;
}
}  // namespace

STAGE(eases, "every way to speed up and slow down, then a punch, a shake and a jump") {
    DebugDraw::SetOn(true);
    const char* const names[] = {"Linear", "Sine", "Quad", "Cubic", "Expo", "Back", "Elastic", "Bounce"};
    for (int family = 0; family < 8; family++) {
        for (int kind = 0; kind < (family ? 3 : 1); kind++) {
            const Ease ease = family ? Ease((family - 1) * 3 + kind + 1) : Ease::Linear;
            const Vec3 place(-7 + 2.0f * float(family), 0, 3.5f - 2.2f * float(kind));
            Marker& marker = NewMarker(place, 0.4f, kind ? "" : names[family]);
            Tween::MoveBy(marker.transform, {1.2f, 0, 0}, 1)
                .SetEase(ease)
                .SetLoops(Tween::Endless, TweenLoop::BackAndForth);
        }
    }
    Marker& punched = NewMarker({-4, 0, -3.2f}, 0.6f, "punch");
    Tween::Sequence()
        .Append(Tween::PunchScale(punched.transform, Vec3(0.5f), 0.6f, {.vibrato = 8}))
        .Wait(0.4f)
        .SetLoops(Tween::Endless);
    Marker& shaken = NewMarker({0, 0, -3.2f}, 0.6f, "shake");
    Tween::ShakePosition(shaken.transform, {0.4f, 0, 0.4f}, 1).SetLoops(Tween::Endless);
    Marker& jumping = NewMarker({3, 0, -3.2f}, 0.6f, "jump");
    Tween::Jump(jumping.transform, {5, 0, -3.2f}, 1, 2, 1).SetLoops(Tween::Endless, TweenLoop::BackAndForth);
}

STAGE(aim, "a running hero whose arms follow two goals") {
    DebugDraw::SetOn(true);
    Animator& hero = NewHero(Zero);
    hero.object.Add<Runner>();
    Gunman& gunman = hero.object.Add<Gunman>();
    gunman.left = NewMarker(Zero, 0.3f, "left").object;
    gunman.right = NewMarker(Zero, 0.3f, "right").object;
}

STAGE(shots, "a camera that glides through five shots") {
    Scenery::LayFloor();
    Camera::CreateMain();
    Object& hero = Scenery::Put("hero", Zero).object;
    hero.Add<Runner>();
    Object& boss = Scenery::Put("elite", {5, 0, 3.5f}, 215, 1.8f).object;
    for (int i = 0; i < 8; i++) {
        const Vec3 place(2.4f * float(i) - 9, 0, 6.5f + float(i % 3));
        Scenery::Put("melee_zombie_green", place, 180).object.Get<Animator>()->Play("Run", 0, float(i) / 8);
    }

    Object& both = Object::Create("both");
    TargetGroup& group = both.Add<TargetGroup>();
    group.Add(hero);
    group.Add(boss, 0.6f, 2);
    both.SetActive(true);

    Object& director = Object::Create("director");
    Filmmaker& film = director.Add<Filmmaker>();
    VirtualCamera& fight = NewShot(hero, {0, 14, -9.1f}, 36);
    fight.lookAt = nullptr;
    film.shots = {&fight, &NewShot(hero, {1.5f, 1.2f, -4.5f}, 34), &NewShot(boss, {-4, 3, -7}, 40),
                  &NewShot(both, {0, 9, -9}, 45), &NewShot(hero, {6, 3, -3}, 30)};
    director.SetActive(true);
}
