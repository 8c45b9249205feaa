#include <gtest/gtest.h>

#include "engine/World.h"
#include "tests/LogWatch.h"

namespace {
/// Writes down every call it gets.
class Diary : public Component {
public:
    static inline std::string pages;
    std::string mark;

    explicit Diary(std::string mark) : mark(std::move(mark)) {}
    void OnCreate() override { Write("create"); }
    void OnEnable() override { Write("enable"); }
    void OnStart() override { Write("start"); }
    void OnUpdate() override { Write("update"); }
    void OnDisable() override { Write("disable"); }
    void OnDestroy() override { Write("destroy"); }
    void Write(const char* what) { pages += mark + ":" + what + " "; }
    static std::string Read() { return std::exchange(pages, {}); }
};

/// Does one thing in each frame.
class Doer : public Component {
public:
    Callback<void(Doer&)> act;
    int frames = 0;

    explicit Doer(Callback<void(Doer&)> act) : act(std::move(act)) {}
    void OnUpdate() override {
        frames++;
        act(*this);
    }
};

/// Each number is a kind of its own.
template <int Number>
class Novelty : public Component {
public:
    void OnUpdate() override {}
};
template <int... Numbers>
void AddNovelties(Object& object, std::integer_sequence<int, Numbers...>) {
    (object.Add<Novelty<Numbers>>(), ...);
}

struct Sleepy {
    virtual ~Sleepy() = default;
    virtual int Hours() = 0;
};
class Cat : public Component, public Sleepy {
public:
    int Hours() override { return 16; }
};
}  // namespace

TEST(Scene, AnObjectLivesThroughItsCallsInOrder) {
    World world;
    Diary::Read();
    Object& parent = Object::Create("parent");
    parent.Add<Diary>("a");
    parent.CreateChild("child").Add<Diary>("b");
    EXPECT_EQ(Diary::Read(), "");
    parent.SetActive(true);
    EXPECT_EQ(Diary::Read(), "a:create a:enable b:create b:enable ");
    world.Frame();
    EXPECT_EQ(Diary::Read(), "a:start b:start a:update b:update ");
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(Diary::Read(), "a:disable b:disable a:enable b:enable ");
    const Ref<Object> handle = parent;
    parent.Destroy();
    EXPECT_TRUE(handle);
    world.Frame();
    EXPECT_EQ(Diary::Read(), "a:update b:update a:disable b:disable a:destroy b:destroy ");
    EXPECT_FALSE(handle);
}

TEST(Scene, IsBuiltWholeBeforeAnythingWakes) {
    World world;
    struct Seeker : Component {
        bool found = false;
        void OnCreate() override { found = object.scene.Find<Cat>(); }
    };
    Seeker* seeker = nullptr;
    world.scene.Build([&] {
        Object& early = Object::Create("early");
        seeker = &early.Add<Seeker>();
        early.SetActive(true);
        Object& late = Object::Create("late");
        late.Add<Cat>();
        late.SetActive(true);
    });
    EXPECT_TRUE(seeker->found);
}

TEST(Scene, WhatWakesInAPassJoinsTheNextAndWhatSleepsIsNotCalledAgain) {
    World world;
    Object& first = Object::Create("first");
    Object& second = Object::Create("second");
    Object& third = Object::Create("third");
    first.Add<Doer>([&](Doer&) {
        second.SetActive(true);
        third.SetActive(false);
    });
    Doer& woken = second.Add<Doer>([](Doer&) {});
    Doer& sent = third.Add<Doer>([](Doer&) {});
    first.SetActive(true);
    third.SetActive(true);
    world.Frame();
    EXPECT_EQ(woken.frames, 0);
    EXPECT_EQ(sent.frames, 0);
    world.Frame();
    EXPECT_EQ(woken.frames, 1);
}

TEST(Scene, SurvivesWhatCallbacksDo) {
    World world;
    LogWatch log;
    Object& parent = Object::Create("parent");
    Object& child = parent.CreateChild("child");
    child.Add<Doer>([](Doer&) { throw std::runtime_error("ouch"); });
    child.Add<Doer>([](Doer& self) { self.object.Parent()->Destroy(); });
    Doer& switchesOff = child.Add<Doer>([](Doer& self) { self.object.SetActive(false); });
    const Ref<Component> handle = switchesOff;
    parent.SetActive(true);
    world.Frame();
    EXPECT_EQ(log.errors.size(), 1u);
    EXPECT_FALSE(handle);
}

TEST(Scene, GoesOnWhenNewKindsOfComponentsAppearInAPass) {
    World world;
    Object& object = Object::Create("object");
    object.Add<Doer>([](Doer& self) { AddNovelties(self.object, std::make_integer_sequence<int, 50>()); });
    Doer& next = object.Add<Doer>([](Doer&) {});
    object.SetActive(true);
    world.Frame();
    EXPECT_EQ(next.frames, 1);
}

TEST(Scene, NobodyIsForgottenWhenCallbacksRearrangeTheFamily) {
    // Each leaves its parent while the family is being woken, put to sleep or destroyed.
    struct Leaver : Component {
        Object* wayOut = nullptr;
        void OnCreate() override { Leave(); }
        void OnDisable() override { Leave(); }
        void Leave() { object.SetParent(wayOut); }
    };
    World world;
    Diary::Read();
    Object& home = Object::Create("home");
    world.scene.Build([&] {
        for (const char* mark : {"a", "b"}) {
            Object& object = Object::Create(mark);
            object.Add<Leaver>().wayOut = &home;
            object.Add<Diary>(mark);
            object.SetActive(true);
        }
        home.SetActive(true);
    });
    EXPECT_EQ(Diary::Read(), "a:create a:enable b:create b:enable ");
    for (Object* child : home.Children()) child->Get<Leaver>()->wayOut = nullptr;
    home.Destroy();
    world.Frame();
    Diary::Read();
    world.Frame();
    EXPECT_EQ(Diary::Read(), "a:update b:update ") << "both left home in time";
}

TEST(Scene, WhatIsDestroyedCannotBeWokenAgain) {
    struct Stubborn : Component {
        int calls = 0;
        void OnUpdate() override { calls++; }
        void OnDisable() override {
            object.SetActive(true);
            SetEnabled(true);
            object.Add<Cat>();
        }
        void OnDestroy() override { OnDisable(); }
        void OnApplicationQuit() override { OnDisable(); }
    };
    World world;
    for (const char* name : {"object", "component", "left to the end"}) {
        Object& object = Object::Create(name);
        object.Add<Stubborn>();
        object.SetActive(true);
    }
    world.scene.FindByName("object")->Destroy();
    world.scene.FindByName("component")->Get<Stubborn>()->Destroy();
    world.Simulate(0.1f);
    EXPECT_EQ(world.scene.FindByName("object"), nullptr);
    EXPECT_EQ(world.scene.FindByName("component")->Get<Stubborn>(), nullptr);
}

TEST(Scene, FindsByInterfaceNearestFirst) {
    World world;
    Object& top = Object::Create("top");
    Object& middle = top.CreateChild("middle");
    Cat& cat = middle.CreateChild("low").Add<Cat>();
    EXPECT_EQ(top.FindInChildren<Sleepy>()->Hours(), 16);
    EXPECT_EQ(cat.object.FindInParents<Cat>(), &cat);
    EXPECT_EQ(world.scene.Find<Sleepy>(), nullptr);
    EXPECT_EQ(world.scene.Find<Sleepy>(true), static_cast<Sleepy*>(&cat));
}

TEST(Transform, KeepsItsPoseWhenItChangesParents) {
    World world;
    Object& parent = Object::Create("parent");
    parent.transform.SetPose({3, 0, 0}, Euler(0, 90, 0));
    parent.transform.SetLocalScale(2);
    Object& child = Object::Create("child");
    child.transform.SetPosition({3, 1, -4});
    child.SetParent(&parent);
    EXPECT_LT(Distance(child.transform.LocalPosition(), {2, 0.5f, 0}), 0.001f);
    parent.transform.SetPosition({0, 0, 0});
    EXPECT_LT(Distance(child.transform.Position(), {0, 1, -4}), 0.001f);
    EXPECT_LT(Distance(parent.transform.Forward(), Right), 0.001f);
}
