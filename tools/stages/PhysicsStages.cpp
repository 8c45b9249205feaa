#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/debug/DebugDraw.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/Layers.h"
#include "tools/stages/Stage.h"

namespace {
/// Walks straight on, and begins anew where the walk began.
class Walker : public Component {
public:
    float speed = 2;  // metres a second
    float begin = -9, end = 9;

    void OnUpdate() override {
        Vec3 position = transform.Position();
        position.x += speed * Time::Delta();
        if (position.x > end) position.x = begin;
        transform.SetPosition(position);
    }
};

/// Writes over a trigger how many are inside and how many came so far.
class Gate : public Component {
public:
    int inside = 0, entered = 0;

    void OnTriggerEnter(Collider&) override {
        inside++;
        entered++;
    }
    void OnTriggerExit(Collider&) override { inside--; }
    void OnUpdate() override {
        DebugDraw::Write(transform.Position() + Vec3(0, 3, 0), Text(inside, " inside, ", entered, " came"),
                         DebugDraw::Yellow, 0.35f);
    }
};

Object& NewBox(const char* name, int layer, const Vec3& position, const Vec3& size, const Vec3& angles = Zero) {
    Object& object = Object::Create(name);
    object.SetLayer(layer);
    object.transform.SetPose(position, Euler(angles));
    object.Add<BoxCollider>(size);
    return object;
}

void DropCrate() {
    Random& chance = Random::Game();
    const Vec3 place(chance.Range(-6, 6), chance.Range(6, 9), chance.Range(5, 7));
    const Vec3 angles(chance.Range(0, 360), chance.Range(0, 360), 0);
    Object& crate = NewBox("Crate", Layer::Default, place, Vec3(chance.Range(0.5f, 1)), angles);
    crate.Add<Body>();
    crate.SetActive(true);
}

void NewWalker() {
    Random& chance = Random::Game();
    Object& object = Object::Create("Walker");
    object.SetLayer(Layer::Enemy);
    CapsuleCollider& capsule = object.Add<CapsuleCollider>(0.3f, 1.7f);
    capsule.SetCenter({0, 0.85f, 0});
    capsule.SetKind(Collider::Kind::Target);
    object.Add<Walker>().speed = chance.Range(1, 3);
    object.transform.SetPosition({chance.Range(-9, 9), 0, chance.Range(-6, -1)});
    object.SetActive(true);
}

Routine DropCrates(int count) {
    for (int i = 0; i < count; i++) {
        DropCrate();
        co_await Seconds(0.1f);
    }
}
}  // namespace

STAGE(crates, "crates drop on a slope while a hundred capsules walk through a trigger") {
    DebugDraw::SetOn(true);
    Layer::ApplyToPhysics();
    NewBox("Floor", Layer::Environment, {0, -0.5f, 0}, {24, 1, 18}).SetActive(true);
    NewBox("Slope", Layer::Environment, {0, 1, 6}, {14, 1, 6}, {-25, 0, 0}).SetActive(true);

    Object& gate = NewBox("Gate", Layer::PlayerProjectile, {0, 1, -3.5f}, {3, 2, 6});
    gate.Get<BoxCollider>()->SetKind(Collider::Kind::Trigger);
    Gate& counter = gate.Add<Gate>();
    gate.SetActive(true);
    counter.StartRoutine(DropCrates(60));
    for (int i = 0; i < 100; i++) NewWalker();
}
