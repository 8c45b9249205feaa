#include "game/ui/parts/Sparkles.h"

#include "engine/files/Read.h"
#include "engine/interface/Widgets.h"

Burst& AddSparkles(Object& parent, const std::string& kind, const Vec2& place) {
    static auto styles = Read<std::map<std::string, BurstStyle>>("sparkles.json");
    Area& area = Widgets::Box(parent, kind, Vec2(0));
    area.anchorMin = area.anchorMax = place;
    Burst& burst = area.object.Add<Burst>();
    burst.style = styles[kind];
    return burst;
}
