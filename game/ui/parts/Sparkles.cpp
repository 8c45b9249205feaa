#include "game/ui/parts/Sparkles.h"

#include "engine/files/Read.h"
#include "engine/interface/VFXRectScaler.h"
#include "engine/interface/Widgets.h"

namespace {
Burst& AddBurst(Object& parent, const std::string& kind, const Place& place) {
    static auto styles = Read<std::map<std::string, BurstStyle>>("sparkles.json");
    Burst& burst = Widgets::Box(parent, kind, place).object.Add<Burst>();
    burst.style = styles[kind];
    return burst;
}
}  // namespace

Burst& AddSparkles(Object& parent, const std::string& kind, const Vec2& place) {
    Burst& burst = AddBurst(parent, kind, {});
    Area& area = *burst.Get<Area>();
    area.anchorMin = area.anchorMax = place;
    return burst;
}

Burst& AddSparklesOver(Object& parent, const std::string& kind) {
    Burst& burst = AddBurst(parent, kind, {.within = Vec4(0)});
    burst.object.Add<VFXRectScaler>();
    return burst;
}
