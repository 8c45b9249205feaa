#include "engine/visuals/ParticleEffect.h"

#include <algorithm>
#include <map>
#include <span>
#include <string_view>

#include "engine/assets/ModelLibrary.h"
#include "engine/core/Log.h"
#include "engine/files/Files.h"
#include "engine/files/Json.h"

namespace {
constexpr std::string_view ShapeNames[] = {"Glow", "Puff",  "Spark", "Ring",  "Star",
                                           "Disc", "Flame", "Drop",  "Shard", "Heart"};
constexpr std::string_view MarkNames[] = {"Circle", "Ring",   "Arrow", "Box",   "Sector",
                                          "Splat",  "Scorch", "Crack", "Shade", "Glow"};
constexpr std::string_view FromNames[] = {"Point", "Ball", "Disc", "Ring"};

/// The member of that name, or the first one with an error that lists them all.
template <class Enum>
Enum Named(const Json& json, std::string_view member, std::span<const std::string_view> names) {
    if (!json.Has(member)) return Enum(0);
    const std::string name = json.Text(member);
    const auto found = std::find(names.begin(), names.end(), name);
    if (found != names.end()) return Enum(found - names.begin());
    std::string all;
    for (std::string_view one : names) all += Text(all.empty() ? "" : ", ", one);
    json.Complain(Text("\"", name, "\" is none of ", all));
    return Enum(0);
}

/// One number, or [low, high].
Spread ReadSpread(const Json& json, std::string_view member, const Spread& otherwise) {
    if (!json.Has(member)) return otherwise;
    if (json[member].Size() == 0) return {json.Real(member), json.Real(member)};
    const std::vector<float> ends = json.Reals(member);
    return ends.size() == 2 ? Spread{ends[0], ends[1]} : otherwise;
}

std::vector<Color> ReadColors(const Json& json) {
    std::vector<Color> colors;
    for (const std::string& text : json.Texts("colors")) colors.push_back(Hex(text.c_str()));
    if (colors.empty()) colors.push_back(json.Colour("color"));
    return colors;
}

Emitter ReadEmitter(const Json& json) {
    Emitter emitter;
    emitter.shape = Named<Particle::Shape>(json, "shape", ShapeNames);
    if (json.Has("model")) emitter.model = ModelLibrary::Shared().Find(json.Text("model"));
    emitter.colors = ReadColors(json);
    if (json.Has("sizes")) emitter.sizes = json.Reals("sizes");
    if (emitter.sizes.empty()) emitter.sizes = {1};
    emitter.size = ReadSpread(json, "size", emitter.size);
    emitter.life = ReadSpread(json, "life", emitter.life);
    emitter.shine = json.Real("shine");
    emitter.stretch = json.Real("stretch");
    emitter.delay = json.Real("delay");
    emitter.burst = json.Whole("burst");
    emitter.rate = json.Real("rate");
    emitter.seconds = json.Real("seconds");
    emitter.loops = json.Flag("loops");
    emitter.from = Named<Emitter::From>(json, "from", FromNames);
    emitter.radius = json.Real("radius");
    emitter.offset = json.Vector("offset");
    emitter.direction = json.Vector("direction", Up);
    emitter.cone = json.Real("cone", 180);
    emitter.speed = ReadSpread(json, "speed", emitter.speed);
    emitter.gravity = json.Real("gravity");
    emitter.drag = json.Real("drag");
    emitter.turn = ReadSpread(json, "turn", emitter.turn);
    emitter.spin = ReadSpread(json, "spin", emitter.spin);
    emitter.follows = json.Flag("follows");
    emitter.lands = json.Flag("lands");
    return emitter;
}

EffectMark ReadMark(const Json& json) {
    EffectMark effectMark;
    GroundMark& mark = effectMark.mark;
    mark.shape = Named<GroundMark::Shape>(json, "shape", MarkNames);
    mark.size = Vec2(json.Real("radius", 1));
    mark.color = json.Colour("color", mark.color);
    mark.fill = json.Real("fill");
    effectMark.seconds = json.Real("seconds");
    effectMark.fadeIn = json.Real("fadeIn");
    effectMark.fadeOut = json.Real("fadeOut", effectMark.fadeOut);
    return effectMark;
}

ParticleEffect Read(const std::string& name) {
    ParticleEffect effect;
    effect.name = name;
    const std::string file = "particles/" + name + ".json";
    if (!Files::Exists(Files::ShippedPath(file))) {
        Log::Error("There is no effect called ", name, ": data/", file, " is missing");
        Emitter dots;
        dots.colors = {Color(1, 0, 1, 1)};
        dots.burst = 12;
        dots.speed = {2, 3};
        effect.emitters.push_back(dots);
        effect.seconds = 0.5f;
        return effect;
    }
    const Json json = Json::Load(file);
    for (int i = 0; i < json["emitters"].Size(); i++) effect.emitters.push_back(ReadEmitter(json["emitters"][i]));
    for (int i = 0; i < json["lights"].Size(); i++) {
        const Json light = json["lights"][i];
        effect.lights.push_back(
            {light.Colour("color"), light.Real("power", 4), light.Real("reach", 4), light.Real("seconds", 0.2f)});
    }
    for (int i = 0; i < json["marks"].Size(); i++) effect.marks.push_back(ReadMark(json["marks"][i]));

    for (const Emitter& emitter : effect.emitters) {
        effect.loops |= emitter.loops;
        effect.seconds = std::max(effect.seconds, emitter.delay + emitter.seconds + emitter.life.high);
    }
    for (const EffectMark& mark : effect.marks) effect.seconds = std::max(effect.seconds, mark.seconds);
    return effect;
}
}  // namespace

const ParticleEffect& ParticleEffect::Find(const std::string& name) {
    static std::map<std::string, ParticleEffect> effects;
    const auto known = effects.find(name);
    return known != effects.end() ? known->second : effects.emplace(name, Read(name)).first->second;
}
