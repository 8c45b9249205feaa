#include "tools/play/Playground.h"

#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/core/Random.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/Layers.h"
#include "game/core/save/Progress.h"

namespace {
/// Runs where keys, a gamepad or a held pointer lead.
class Runner : public Component {
public:
    float speed = 5;  // metres a second

    void OnPhysicsStep() override {
        Body& body = *Get<Body>();
        const Vec2 way = Way();
        body.velocity = Vec3(way.x * speed, body.velocity.y, way.y * speed);
    }
    void OnUpdate() override {
        const Vec2 way = Way();
        const bool runs = way != Vec2(0);
        if (runs) transform.SetRotation(RotateTowards(transform.Rotation(), LookRotation({way.x, 0, way.y}), 12));
        Animator& animator = *Get<Animator>();
        const char* state = runs ? "run_A" : "idle_A";
        if (animator.CurrentState() != state) animator.CrossFadeSeconds(state, 0.12f);
    }

private:
    /// A pointer leads from where the hero stands on the screen to where it is held.
    Vec2 Way() const {
        const Pointer& pointer = Input::Primary();
        const Vec3 self = Camera::Main()->WorldToView(transform.Position());
        return pointer.isDown ? ClampLength((pointer.position - Vec2(self)) * 5.0f, 1) : Input::Axes();
    }
};

Object& Put(const std::string& model, const Vec3& position, const Vec3& size, float turn = 0) {
    Object& object = Object::Create(model);
    object.SetLayer(Layer::Environment);
    object.Add<ModelRenderer>(model);
    if (size != Zero) object.Add<BoxCollider>(size).SetCenter({0, size.y * 0.5f, 0});
    object.transform.SetPose(position, Euler(0, turn, 0));
    object.SetActive(true);
    return object;
}

void Pave(int reach) {
    constexpr const char* Slabs[] = {"slab", "slab2", "slab3", "slab4", "slab5"};
    Object& ground = Object::Create("Ground");
    ground.SetLayer(Layer::Environment);
    const float width = 4.0f * float(reach);
    ground.Add<BoxCollider>(Vec3(width, 2, width)).SetCenter({0, -0.96f, 0});
    ground.SetActive(true);
    for (int x = -reach; x <= reach; x++) {
        for (int z = -reach; z <= reach; z++) {
            const char* slab = Slabs[Random::Looks().Index(int(std::size(Slabs)))];
            Put(slab, {2 * x, 0, 2 * z}, Zero, 90.0f * float(Random::Looks().Index(4))).Get<ModelRenderer>()->isGround =
                true;
        }
    }
}

Object& CreateHero() {
    Object& hero = Object::Create("Hero");
    hero.tag = Tag::Player;
    hero.SetLayer(Layer::Player);
    hero.Add<ModelRenderer>("hero");
    hero.Add<Animator>("hero");
    hero.Add<CapsuleCollider>(0.4f, 1.8f).SetCenter({0, 0.9f, 0});
    Body& body = hero.Add<Body>();
    body.friction = 0;
    body.frozenRotation = body.interpolated = true;
    hero.Add<Runner>();
    hero.transform.SetPosition({0, 0.1f, 0});
    return hero;
}
}  // namespace

void FillPlayground(World& world) {
    Layer::ApplyToPhysics();
    world.scene.Build([] {
        Pave(16);
        Put("block", {-4, 0, 4}, {3.2f, 1.3f, 2.4f});
        Put("step", {-1.5f, 0, 4.5f}, {2, 0.55f, 2});
        Put("block", {5, 0, 1}, {3.2f, 1.3f, 2.4f}, 90);
        for (const Vec3& place : {Vec3(2.5f, 0, 5), Vec3(3.6f, 0, 5.3f), Vec3(-5, 0, -1)}) {
            Put("crate", place, {0.96f, 0.92f, 0.96f}, Random::Looks().Range(-20, 20));
        }
        Put("barrel", {-4, 0, -1.8f}, {0.7f, 1, 0.7f});
        Put("lamp", {1.8f, 0, 6.2f}, {0.3f, 3, 0.3f});
        Camera::CreateMain();
        CreateProgress().SetActive(true);
        Object& hero = CreateHero();
        hero.SetActive(true);
        Object& operatorObject = Object::Create("Follow Camera");
        operatorObject.Add<VirtualCamera>().follow = hero;
        operatorObject.SetActive(true);
    });
}
