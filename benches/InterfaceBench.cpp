#include "benches/Measure.h"
#include "engine/interface/Interface.h"
#include "engine/interface/Widgets.h"
#include "engine/picture/Frame.h"
#include "tools/stages/Stage.h"

MEASURE(interface_page, "ms") {
    World world;
    Stage::Find("widgets")->fill(world, {});
    Frame frame;
    return BestMilliseconds(500, [&] {
        frame.Clear();
        Interface::Arrange();
        Interface::Paint(frame);
    });
}

MEASURE(changing_texts_100, "allocations") {
    World world;
    Canvas& canvas = Canvas::Create("counter");
    Label& label = Widgets::Write(canvas.object, "");
    canvas.object.SetActive(true);
    Frame frame;
    const auto count = [&](int from) {
        for (int i = from; i < from + 100; i++) {
            label.SetText("<sprite=melee_zombie_green> <color=#ffc62e>", i, "</color> of ", 2000, " shambling zombies");
            frame.Clear();
            Interface::Arrange();
            Interface::Paint(frame);
        }
    };
    count(1000);  // warms up
    const long before = Allocations();
    count(1100);
    return double(Allocations() - before);
}
