#include <vector>

#include "benches/Measure.h"
#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "engine/files/Json.h"
#include "engine/tween/Tween.h"

namespace {
class Actor : public Component {};

Routine Blink(int& blinks) {
    co_await Seconds(0.1f);
    blinks++;
}

// A thousand routines and a thousand tweens begin and end.
void StartThousands(World& world, Actor& actor, int& blinks) {
    for (int i = 0; i < 1000; i++) {
        actor.StartRoutine(Blink(blinks));
        Tween::MoveBy(actor.transform, {0, 0.001f, 0}, 0.1f).OnComplete([&blinks] { blinks++; });
    }
    world.Simulate(0.2f);
}

Model NewWalker() {
    Model walker;
    for (int i = 0; i < 20; i++) walker.bones.push_back({"bone" + std::to_string(i), i - 1, {0, 0.1f, 0}});
    for (const char* name : {"run", "attack"}) {
        Clip clip{name, 1, true, 31, std::vector<BonePose>(31 * 20), {{0.5f, "Step"}}};
        walker.clips.push_back(std::move(clip));
    }
    return walker;
}
}  // namespace

MEASURE(starts_1000, "allocations") {
    World world;
    Object& object = Object::Create("actor");
    Actor& actor = object.Add<Actor>();
    object.SetActive(true);
    int blinks = 0;
    StartThousands(world, actor, blinks);  // warms up
    const long before = Allocations();
    StartThousands(world, actor, blinks);
    return blinks == 4000 ? double(Allocations() - before) : -1;
}

MEASURE(tweens_1000, "ms") {
    World world;
    for (int i = 0; i < 1000; i++) {
        Object& object = Object::Create("moving");
        object.SetActive(true);
        Tween::MoveX(object.transform, 1, 1000);
    }
    return BestMilliseconds(200, [&] { world.Frame(); });
}

MEASURE(animators_300, "ms") {
    const Model walker = NewWalker();
    const AnimatorSetup setup(walker, Json());
    World world;
    std::vector<Animator*> animators;
    for (int i = 0; i < 300; i++) {
        Object& object = Object::Create("walker");
        animators.push_back(&object.Add<Animator>(setup));
        object.SetActive(true);
        animators.back()->Play("run", 0, float(i) / 300);
    }
    world.Frame();
    int frame = 0;
    return BestMilliseconds(500, [&] {
        // Some of them always change what they do.
        for (int i = 0; i < 10; i++) animators[size_t(frame * 10 + i) % 300]->CrossFade("attack", 0.2f);
        frame++;
        Animators::Advance();
    });
}
