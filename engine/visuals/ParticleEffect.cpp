/*
 * Loads effects by name, completes what their files leave empty and keeps them in a map. The
 * references that Find gives out stay valid as more effects are loaded, since a std::map doesn't
 * move its entries.
 */
#include "engine/visuals/ParticleEffect.h"

#include <algorithm>
#include <map>

#include "engine/assets/ModelLibrary.h"
#include "engine/core/Log.h"
#include "engine/files/Files.h"
#include "engine/files/Read.h"

namespace {
ParticleEffect MagentaDots() {
    Emitter dots;
    dots.colors = {Color(1, 0, 1, 1)};
    dots.burst = 12;
    dots.speed = {2, 3};
    return {.emitters = {dots}};
}

ParticleEffect Load(const std::string& name) {
    const std::string file = "particles/" + name + ".json";
    const bool exists = Files::Exists(Files::ShippedPath(file));
    if (!exists) Log::Error("There is no effect called ", name, ": data/", file, " is missing");
    // The dots are kept under the missing name too, so the error is logged once for each name.
    ParticleEffect effect = exists ? Read<ParticleEffect>(file) : MagentaDots();
    effect.name = name;
    for (Emitter& emitter : effect.emitters) {
        if (emitter.colors.empty()) emitter.colors = Emitter().colors;  // none of those in the file could be read
        if (emitter.sizes.empty()) emitter.sizes = Emitter().sizes;
        if (!emitter.model.empty()) emitter.piece = ModelLibrary::Shared().Find(emitter.model);
        effect.loops |= emitter.loops;
        // Counts the longest life: a delay of 0.5, a rate of 2 seconds and lives up to 1 make 3.5.
        effect.seconds = std::max(effect.seconds, emitter.delay + emitter.seconds + emitter.life[1]);
    }
    for (const EffectMark& mark : effect.marks) effect.seconds = std::max(effect.seconds, mark.seconds);
    return effect;
}
}  // namespace

const ParticleEffect& ParticleEffect::Find(const std::string& name) {
    static std::map<std::string, ParticleEffect> effects;
    const auto known = effects.find(name);
    return known != effects.end() ? known->second : effects.emplace(name, Load(name)).first->second;
}
