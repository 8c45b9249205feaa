#include "game/core/EventManager.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/World.h"
#include "engine/core/Text.h"

namespace {
/// Writes down what it hears; what else it does on a plain event is up to the story.
class Listener : public Component {
public:
    std::string& diary;
    std::string name;
    Callback<void(Listener&)> act;

    Listener(std::string& diary, std::string name, Callback<void(Listener&)> act = {})
        : diary(diary), name(std::move(name)), act(std::move(act)) {}
    void Hear() {
        diary += name + " ";
        if (act) act(*this);
    }
    void HearNumber(float number) { diary += Text(name, ":", number, " "); }
    void HearObject(Object& who) { diary += name + ":" + who.name + " "; }
};

class Events : public testing::Test {
protected:
    World world;
    std::string diary;

    Listener& Add(std::string name, Callback<void(Listener&)> act = {}) {
        Object& object = Object::Create(name);
        Listener& listener = object.Add<Listener>(diary, std::move(name), std::move(act));
        object.SetActive(true);
        return listener;
    }
    std::string Raise(EventWith<> event) {
        diary.clear();
        EventManager::TriggerEvent(event);
        return diary;
    }
};
}  // namespace

TEST_F(Events, RemovingTakesTheLastCopyOfThatOperationOfThatListener) {
    Listener &ann = Add("ann"), &bob = Add("bob");
    for (Listener* listener : {&ann, &bob, &ann}) {
        EventManager::RegisterEvent(EventName::OnWaveStart, {listener, &Listener::Hear});
    }
    EXPECT_EQ(Raise(EventName::OnWaveStart), "ann bob ann ");
    EventManager::UnRegisterEvent(EventName::OnWaveStart, {&ann, &Listener::Hear});
    EXPECT_EQ(Raise(EventName::OnWaveStart), "ann bob ");
    EventManager::UnRegisterEvent(EventName::onWaveEnd, {&ann, &Listener::Hear});
    EXPECT_EQ(Raise(EventName::OnWaveStart), "ann bob ");
}

TEST_F(Events, EachPayloadHasItsOwnListeners) {
    Listener& ann = Add("ann");
    EventManager::RegisterEvent(EventName::onEnemyDie, {&ann, &Listener::Hear});
    EventManager::RegisterEventWithParam(EventName::onEnemyDie, {&ann, &Listener::HearObject});
    EventManager::RegisterEventWithParam(EventName::onPlayerHealthChange, {&ann, &Listener::HearNumber});
    EXPECT_EQ(Raise(EventName::onEnemyDie), "ann ");
    EventManager::TriggerEventWithParam(EventName::onEnemyDie, Object::Create("zombie"));
    EventManager::TriggerEventWithParam(EventName::onPlayerHealthChange, 2.5f);
    EXPECT_EQ(diary, "ann ann:zombie ann:2.5 ");
}

TEST_F(Events, WhoeverComesOrGoesDuringADeliveryChangesOnlyTheNext) {
    Listener& late = Add("late");
    Listener& leaver = Add("leaver", [&](Listener& self) {
        EventManager::UnRegisterEvent(EventName::onWaveEnd, {&self, &Listener::Hear});
        EventManager::RegisterEvent(EventName::onWaveEnd, {&late, &Listener::Hear});
    });
    Listener& last = Add("last");
    EventManager::RegisterEvent(EventName::onWaveEnd, {&leaver, &Listener::Hear});
    EventManager::RegisterEvent(EventName::onWaveEnd, {&last, &Listener::Hear});
    EXPECT_EQ(Raise(EventName::onWaveEnd), "leaver last ");
    EXPECT_EQ(Raise(EventName::onWaveEnd), "last late ");
}

TEST_F(Events, TheDeadHearNothingEvenIfTheyDieDuringADelivery) {
    Listener& victim = Add("victim");
    Listener& killer = Add("killer", [&](Listener&) {
        victim.object.Destroy();
        world.scene.DestroyDoomed();
    });
    EventManager::RegisterEvent(EventName::OnPlayerDie, {&killer, &Listener::Hear});
    EventManager::RegisterEvent(EventName::OnPlayerDie, {&victim, &Listener::Hear});
    EXPECT_EQ(Raise(EventName::OnPlayerDie), "killer ");
}

TEST_F(Events, AFailureEndsTheDeliveryAndReachesTheRaiser) {
    Listener& clumsy = Add("clumsy", [](Listener& self) {
        self.act = {};
        throw std::runtime_error("stumbled");
    });
    Listener& patient = Add("patient");
    EventManager::RegisterEvent(EventName::onBossDie, {&clumsy, &Listener::Hear});
    EventManager::RegisterEvent(EventName::onBossDie, {&patient, &Listener::Hear});
    EXPECT_THROW(Raise(EventName::onBossDie), std::runtime_error);
    EXPECT_EQ(diary, "clumsy ");
    EXPECT_EQ(Raise(EventName::onBossDie), "clumsy patient ");
}
