#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "tests/LogWatch.h"

namespace {
/// Writes down who touched its object.
class Witness : public Component {
public:
    std::string seen;
    Callback<void()> onEnter;

    void OnTriggerEnter(Collider& other) override {
        seen += "+" + other.object.name + " ";
        if (onEnter) onEnter();
    }
    void OnTriggerStay(Collider&) override { stays++; }
    void OnTriggerExit(Collider& other) override { seen += "-" + other.object.name + " "; }
    void OnCollisionEnter(const Collision& collision) override {
        seen += "!" + collision.other.object.name + " ";
        point = collision.point;
    }
    std::string Read() { return std::exchange(seen, {}); }

    int stays = 0;
    Vec3 point{0};
};

Witness& Place(const char* name, const Vec3& position, Collider::Kind kind, int layer = 0) {
    Object& object = Object::Create(name);
    object.SetLayer(layer);
    object.transform.SetPosition(position);
    object.Add<BoxCollider>().SetKind(kind);
    Witness& witness = object.Add<Witness>();
    object.SetActive(true);
    return witness;
}
constexpr auto Wall = Collider::Kind::Wall, Trigger = Collider::Kind::Trigger, Target = Collider::Kind::Target;
}  // namespace

TEST(Triggers, BothSidesHearOfEnterStayAndExitWhicheverMoves) {
    for (const bool triggerMoves : {true, false}) {
        World world;
        Witness& zone = Place("zone", {0, 0, 0}, Trigger);
        Witness& enemy = Place("enemy", {5, 0, 0}, Target);
        world.Simulate(0.1f);
        Transform& mover = triggerMoves ? zone.transform : enemy.transform;
        const Vec3 home = mover.Position();
        mover.SetPosition(triggerMoves ? enemy.transform.Position() : zone.transform.Position());
        world.Simulate(0.1f);
        EXPECT_EQ(zone.Read() + enemy.Read(), "+enemy +zone ");
        EXPECT_NEAR(zone.stays, 4, 1);
        EXPECT_EQ(zone.stays, enemy.stays);
        mover.SetPosition(home);
        world.Simulate(0.1f);
        EXPECT_EQ(zone.Read() + enemy.Read(), "-enemy -zone ");
    }
}

TEST(Triggers, SwitchingOneOnOverSomebodyCountsAsEntering) {
    World world;
    Witness& enemy = Place("enemy", Zero, Target);
    Witness& blow = Place("blow", Zero, Trigger);
    for (int blows = 0; blows < 2; blows++) {
        world.Simulate(0.1f);
        EXPECT_EQ(enemy.Read(), "+blow ");
        blow.object.SetActive(false);
        EXPECT_EQ(enemy.Read(), "-blow ");
        blow.object.SetActive(true);  // within the same frame
    }
}

TEST(Triggers, WhoAppearsInAStepHasStartedBeforeHeHearsOfThem) {
    struct Newcomer : Component {
        std::string story;
        void OnStart() override { story += "start "; }
        void OnTriggerEnter(Collider&) override { story += "enter "; }
    };
    struct Spawner : Component {
        Object* next = nullptr;
        void OnPhysicsStep() override { next->SetActive(true); }
    };
    World world;
    Witness& zone = Place("zone", Zero, Trigger);
    Object& late = Object::Create("late");
    late.Add<BoxCollider>();
    const Newcomer& newcomer = late.Add<Newcomer>();
    zone.object.Add<Spawner>().next = &late;
    world.Simulate(0.1f);
    EXPECT_EQ(newcomer.story, "start enter ");
}

TEST(Triggers, TheObjectOfTheBodyHearsOfItsColliders) {
    World world;
    Witness& hero = Place("hero", Zero, Target);
    hero.Get<Collider>()->SetEnabled(false);
    Body& body = hero.object.Add<Body>();
    body.gravity = false;
    Object& hand = hero.object.CreateChild("hand");
    hand.transform.SetLocalPosition({3, 0, 0});
    hand.Add<BoxCollider>();
    Witness& handWitness = hand.Add<Witness>();
    Witness& zone = Place("zone", {3, 0, 0}, Trigger);
    world.Simulate(0.1f);
    EXPECT_EQ(hero.Read(), "+zone ");
    EXPECT_EQ(handWitness.Read(), "+zone ");
    EXPECT_EQ(zone.Read(), "+hand ");
}

TEST(Triggers, TheTableAndMasksSayWhoMeetsWhom) {
    World world;
    Physics::SetMeets(7, 9, false);
    Witness& enemy = Place("enemy", Zero, Target, 7);
    Witness& bullet = Place("bullet", Zero, Trigger, 9);
    Witness& blade = Place("blade", Zero, Trigger, 16);
    world.Simulate(0.1f);
    EXPECT_EQ(enemy.Read(), "+blade ");
    enemy.Get<Collider>()->excludedLayers = 1 << 16;
    enemy.Get<Collider>()->includedLayers = 1 << 9;
    world.Simulate(0.1f);
    EXPECT_EQ(enemy.Read(), "-blade +bullet ");
    EXPECT_EQ(bullet.Read(), "+blade +enemy ");
    EXPECT_EQ(blade.Read(), "+enemy +bullet -enemy ");
}

TEST(Triggers, WhoeverIsHitMayVanishInsideTheCall) {
    LogWatch log;
    World world;
    Witness& mine = Place("mine", Zero, Trigger);
    Witness& first = Place("first", {0.1f, 0, 0}, Target);
    Witness& second = Place("second", {0.2f, 0, 0}, Target);
    mine.onEnter = [&] {
        first.object.Destroy();
        second.object.SetActive(false);
        mine.object.SetActive(false);
    };
    world.Simulate(0.2f);
    EXPECT_EQ(mine.Read(), "+first ");
    EXPECT_EQ(second.Read(), "");
    EXPECT_TRUE(log.errors.empty());
}

TEST(Collisions, BeginOnceWithTheirPoint) {
    World world;
    Witness& floor = Place("floor", {0, -0.5f, 0}, Wall);
    Witness& crate = Place("crate", {0, 1, 0}, Wall);
    Place("ghost", {0, 0.7f, 0}, Target);  // stops nobody
    crate.object.Add<Body>();
    world.Simulate(1);
    EXPECT_EQ(crate.Read(), "!floor ");
    EXPECT_EQ(floor.Read(), "!crate ");
    EXPECT_NEAR(crate.point.y, 0, 0.02f);
    EXPECT_NEAR(crate.transform.Position().y, 0.5f, 0.01f);
    crate.Get<Body>()->velocity = {3, 0, 0};
    world.Simulate(1);
    EXPECT_EQ(crate.Read(), "");  // it slid, but never left the floor
}

TEST(Physics, TheNextWorldBeginsClean) {
    for (int run = 0; run < 2; run++) {
        World world;
        EXPECT_TRUE(Physics::Meets(1, 2));
        EXPECT_FLOAT_EQ(Physics::Gravity().y, -9.81f);
        EXPECT_FALSE(Physics::Raycast({{0, 10, 0}, -Up}));
        Physics::SetMeets(1, 2, false);
        Physics::SetGravity(Zero);
        Place("wall", Zero, Wall).object.Add<Body>();
        Place("zone", Zero, Trigger);
        world.Simulate(0.1f);
        EXPECT_TRUE(Physics::Raycast({{0, 10, 0}, -Up}));
    }
}
