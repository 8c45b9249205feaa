#include <utility>
#include <vector>

#include "benches/Measure.h"
#include "engine/World.h"

namespace {
/// A component with a small frame callback. Each number is a kind of its own.
template <int kind>
class Ticker : public Component {
public:
    float passed = 0;
    void OnUpdate() override { passed += Time::Delta(); }
};

template <int... kinds>
void AddOfEach(Object& object, std::integer_sequence<int, kinds...>) {
    (object.Add<Ticker<kinds>>(), ...);
}

Object& NewObject(int index) {
    Object& object = Object::Create("pooled");
    object.transform.SetPosition({float(index), 0, 0});
    return object;
}

/// Three thousand objects as a pool keeps them, with eight components each.
template <class Prepare>
void FillPool(Prepare prepare) {
    for (int i = 0; i < 3000; i++) {
        Object& object = NewObject(i);
        AddOfEach(object, std::make_integer_sequence<int, 8>());
        prepare(object);
    }
}

double FrameMilliseconds(World& world) {
    constexpr int Frames = 50;
    return BestMilliseconds(100, [&] { world.Simulate(Frames * World::FrameLength); }) / Frames;
}

/// What a filled scene adds to an empty frame.
template <class Fill>
double AddedMilliseconds(Fill fill) {
    double empty = 0;
    {
        World world;
        empty = FrameMilliseconds(world);
    }
    World world;
    fill();
    return FrameMilliseconds(world) - empty;
}

template <int... kinds>
void AddMixed(int count, std::integer_sequence<int, kinds...> all) {
    for (int i = 0; i < count; i++) {
        Object& object = NewObject(i);
        ((kinds == i % int(all.size()) ? void(object.Add<Ticker<kinds>>()) : void()), ...);
        object.SetActive(true);
    }
}

struct Counted {
    Ref<Object> handle;
    Object* pointer;
};

/// Nanoseconds for each of many objects to be read one after another.
template <class Read>
double ReadNanoseconds(const std::vector<Counted>& objects, Read read) {
    static volatile int sum = 0;
    constexpr int Rounds = 100;
    const double milliseconds = BestMilliseconds(50, [&] {
        int layers = 0;
        for (int round = 0; round < Rounds; round++) {
            for (const Counted& one : objects) layers += read(one);
        }
        sum = sum + layers;
    });
    return milliseconds * 1e6 / Rounds / double(objects.size());
}
}  // namespace

MEASURE(asleep_3000, "ms") {
    return AddedMilliseconds([] {
        FillPool([](Object& object) {
            object.SetActive(true);
            object.SetActive(false);
        });
    });
}

MEASURE(hidden_3000, "ms") {
    return AddedMilliseconds([] {
        FillPool([](Object& object) {
            object.SetActive(true);
            for (const auto& component : object.Components()) component->SetResting(true);
        });
    });
}

MEASURE(ticks_10000, "ms") {
    return AddedMilliseconds([] { AddMixed(10000, std::integer_sequence<int, 0>()); });
}

MEASURE(ticks_mixed, "ms") {
    return AddedMilliseconds([] { AddMixed(10000, std::make_integer_sequence<int, 24>()); });
}

MEASURE(handles, "ns") {
    World world;
    std::vector<Counted> objects;
    for (int i = 0; i < 1000; i++) {
        Object& object = NewObject(i);
        objects.push_back({object, &object});
    }
    return ReadNanoseconds(objects, [](const Counted& one) { return one.handle->Layer(); }) -
           ReadNanoseconds(objects, [](const Counted& one) { return one.pointer->Layer(); });
}
