/*
 * Keeps a list of air changes for each scene, sorted by order, and folds them over the scene's own
 * air from the lowest to the highest. An AirLayer holds only a number; the change itself stays in
 * the list, so it can go on fading after its holder is gone. Shares are worked out from the clock
 * when asked for, and layers that have faded out are dropped when Over runs next.
 */
#include "engine/visuals/AirLayer.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Scene.h"
#include "engine/time/Time.h"

namespace {
struct Laid {
    int number = 0, order = 0;
    AirLayer::Change change;
    float seconds = 0;
    double since = 0;  // it comes, or goes
    float start = 0;   // how much of it lay there then
    bool isLeaving = false;

    // With 2 seconds, a layer laid half a second ago has a share of 0.25; lifted then, it is gone
    // after another half second.
    float Share() const {
        const float way = seconds > 0 ? float((Time::Now() - since) / seconds) : 1;
        return Clamp01(isLeaving ? start - way : start + way);
    }
};

struct Layers {
    std::vector<Laid> all;  // from the lowest to the highest
    int lastNumber = 0;
};
PerScene<Layers> layers;

Atmosphere Mix(const Atmosphere& a, const Atmosphere& b, float share) {
    if (share >= 1) return b;
    // A field that is missing from the lists below takes b's value at once, without a fade.
    Atmosphere mix = b;
    for (const auto part : {&Atmosphere::sunFrom, &Atmosphere::sun, &Atmosphere::sky, &Atmosphere::floor,
                            &Atmosphere::rim, &Atmosphere::fog, &Atmosphere::heart}) {
        mix.*part = Lerp(a.*part, b.*part, share);
    }
    for (const auto part :
         {&Atmosphere::fogStart, &Atmosphere::fogEnd, &Atmosphere::fogShift, &Atmosphere::clouds, &Atmosphere::shadows,
          &Atmosphere::snow, &Atmosphere::wet, &Atmosphere::embers, &Atmosphere::corruptRadius}) {
        mix.*part = Lerp(a.*part, b.*part, share);
    }
    mix.fogCurves = Lerp(a.fogCurves, b.fogCurves, share);
    for (const auto part : {&Atmosphere::firstClouds, &Atmosphere::secondClouds}) {
        mix.*part = Lerp(a.*part, b.*part, share);
    }
    mix.corruptCenter = b.corruptRadius > 0 ? b.corruptCenter : a.corruptCenter;  // it grows, and never wanders
    return mix;
}
}  // namespace

AirLayer::AirLayer(int order, Change change, float seconds) {
    Layers& here = layers;
    number = ++here.lastNumber;
    // Lands behind those of equal order, so of two equals the later one lies on top.
    const auto above = std::ranges::upper_bound(here.all, order, {}, &Laid::order);
    here.all.insert(above, {number, order, std::move(change), seconds, Time::Now()});
}

AirLayer& AirLayer::operator=(AirLayer&& other) noexcept {
    if (this == &other) return *this;
    Lift();
    number = std::exchange(other.number, 0);
    return *this;
}

void AirLayer::Lift() {
    std::vector<Laid>& all = layers.Get().all;
    // Numbers begin at 1, so an empty or already lifted layer finds nothing here.
    const auto mine = std::ranges::find(all, std::exchange(number, 0), &Laid::number);
    if (mine == all.end()) return;
    if (mine->seconds <= 0) {
        all.erase(mine);
        return;
    }
    // Has to come first, as Share reads the two fields that change next.
    mine->start = mine->Share();
    mine->since = Time::Now();
    mine->isLeaving = true;
}

Atmosphere AirLayer::Over(const Atmosphere& air) {
    std::vector<Laid>& all = layers.Get().all;
    std::erase_if(all, [](const Laid& layer) { return layer.isLeaving && layer.Share() <= 0; });
    Atmosphere seen = air;
    for (Laid& layer : all) {
        Atmosphere changed = seen;
        layer.change(changed);
        seen = Mix(seen, changed, layer.Share());
    }
    return seen;
}
