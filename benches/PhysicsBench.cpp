#include <vector>

#include "benches/Measure.h"
#include "engine/World.h"
#include "engine/core/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
constexpr float ArenaSize = 40;
constexpr int Frames = 1000;

Vec3 Somewhere(float height) {
    Random& random = Random::Game();
    return {random.Range(-ArenaSize / 2, ArenaSize / 2), height, random.Range(-ArenaSize / 2, ArenaSize / 2)};
}

/// A floor, blocks and walls, and a crowd that walks about.
struct Arena {
    World world;
    std::vector<Object*> enemies;

    Arena() {
        constexpr int Boxes = 220, Enemies = 300;
        PlaceBox({0, -0.5f, 0}, {ArenaSize, 1, ArenaSize});
        for (int i = 1; i < Boxes; i++) {
            PlaceBox(Somewhere(1), {Random::Game().Range(0.5f, 4), 2, Random::Game().Range(0.5f, 4)});
        }
        for (int i = 0; i < Enemies; i++) {
            Object& enemy = Object::Create("Enemy");
            enemy.SetLayer(7);
            auto& body = enemy.Add<CapsuleCollider>(0.4f, 1.8f);
            body.SetCenter({0, 0.9f, 0});
            body.SetKind(Collider::Kind::Target);
            enemy.transform.SetPosition(Somewhere(0));
            enemy.SetActive(true);
            enemies.push_back(&enemy);
        }
    }

    static void PlaceBox(const Vec3& position, const Vec3& size) {
        Object& box = Object::Create("Box");
        box.SetLayer(6);
        box.Add<BoxCollider>(size);
        box.transform.SetPose(position, Euler(0, Random::Game().Range(0, 360), 0));
        box.SetActive(true);
    }

    void MoveEnemies() {
        for (Object* enemy : enemies) enemy->transform.Translate(Random::Game().InsideSphere(0.1f));
    }
};
}  // namespace

MEASURE(spherecasts_1000, "ms") {
    constexpr int Casts = 1000, HitsEach = 10;
    Arena arena;
    std::vector<SphereCastCommand> commands(Casts);
    std::vector<Hit> hits(Casts * HitsEach);
    double best = 1e30;
    for (int frame = 0; frame < Frames; frame++) {
        arena.MoveEnemies();
        for (SphereCastCommand& command : commands) {
            const Vec3 direction = Normalize(Flat(Random::Game().OnSphere()));
            command = {{Somewhere(1), direction}, 0.2f, 0.6f, {}};
        }
        best = std::min(best, BestMilliseconds(1, [&] { Physics::SphereCasts(commands, hits, HitsEach); }));
    }
    return best;
}

MEASURE(colliders_moved_300, "ms") {
    Arena arena;
    double best = 1e30;
    for (int frame = 0; frame < Frames; frame++) {
        arena.MoveEnemies();
        best = std::min(best, BestMilliseconds(1, [] { Physics::Touches(Shape::Sphere({0, 99, 0}, 0.1f)); }));
    }
    return best;
}

/// The crowd with a box that hurts on each of them, and the hero among them.
MEASURE(physics_step_300, "ms") {
    Arena arena;
    for (const int layer : {7, 9}) Physics::SetMeets(layer, 7, false);
    Physics::SetMeets(9, 9, false);
    for (Object* enemy : arena.enemies) {
        Object& claw = enemy->CreateChild("Claw");
        claw.SetLayer(9);
        claw.transform.SetLocalPosition({0, 1, 0.6f});
        claw.Add<BoxCollider>(Vec3(0.6f)).SetKind(Collider::Kind::Trigger);
    }
    Object& hero = Object::Create("Hero");
    hero.Add<CapsuleCollider>(0.3f, 1.8f).SetCenter({0, 0.9f, 0});
    hero.Add<Body>().frozenRotation = true;
    hero.transform.SetPosition({0, 5, 0});
    hero.SetActive(true);
    double best = 1e30;
    for (int frame = 0; frame < Frames; frame++) {
        arena.MoveEnemies();
        best = std::min(best, BestMilliseconds(1, [] { Physics::Step(); }));
    }
    return best;
}
