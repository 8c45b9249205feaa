#include "benches/Measure.h"
#include "engine/interface/Interface.h"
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
