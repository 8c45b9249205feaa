#include "engine/visuals/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Model.h"
#include "engine/cameras/Camera.h"
#include "engine/core/Curve.h"
#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"

namespace {
float Draw(const Spread& spread) {
    return Random::Looks().Range(spread[0], spread[1]);
}

/// How far something flies that is pulled down and slowed by the air.
Vec3 Flight(const Vec3& velocity, float gravity, float drag, float seconds) {
    const Vec3 pull(0, -gravity, 0);
    if (drag < 0.01f) return velocity * seconds + pull * (seconds * seconds / 2);
    const Vec3 fall = pull / drag;  // the speed it ends up with
    return fall * seconds + (velocity - fall) * ((1 - std::exp(-drag * seconds)) / drag);
}

Vec3 FlightSpeed(const Vec3& velocity, float gravity, float drag, float seconds) {
    const Vec3 pull(0, -gravity, 0);
    if (drag < 0.01f) return velocity + pull * seconds;
    return pull / drag + (velocity - pull / drag) * std::exp(-drag * seconds);
}

Vec3 PlaceIn(const Emitter& emitter) {
    Random& chance = Random::Looks();
    const Vec2 flat = chance.InsideCircle(emitter.radius);
    switch (emitter.from) {
        case Emitter::From::Point:
            return emitter.offset;
        case Emitter::From::Ball:
            return emitter.offset + chance.InsideSphere(emitter.radius);
        case Emitter::From::Disc:
            return emitter.offset + Vec3(flat.x, 0, flat.y);
        case Emitter::From::Ring:
            return emitter.offset + Normalize(Vec3(flat.x, 0, flat.y)) * emitter.radius;
        case Emitter::From::Model:
            return emitter.offset;
    }
    return Zero;
}

Vec3 DirectionOf(const Emitter& emitter) {
    Random& chance = Random::Looks();
    if (emitter.cone >= 180) return chance.OnSphere();
    const float away = std::sqrt(chance.Value()) * emitter.cone;
    const Quat aside = AngleAxis(chance.Range(0, 360), Forward) * AngleAxis(away, Right);
    return LookRotation(emitter.direction) * (aside * Forward);
}

/// How many fly at once if the effect plays alone.
size_t MostSparks(const ParticleEffect& effect) {
    float most = 0;
    for (const Emitter& emitter : effect.emitters) {
        const float seconds = emitter.loops ? emitter.life[1] : std::min(emitter.life[1], emitter.seconds);
        most += float(emitter.burst) + emitter.rate * seconds + 1;
    }
    return size_t(most);
}

/// A cloud of clay hides nobody who stands in a clearing: before him it stays small.
float SizeBeside(const Clearing& clearing, const Vec3& place, float size) {
    constexpr float Small = 0.15f, Body = 0.6f;  // metres; share of the clearing
    const Camera* camera = size > Small && clearing.radius > 0 ? Camera::Main() : nullptr;
    if (!camera) return size;
    const Vec3 way = place - clearing.middle, toEye = Normalize(camera->transform.Position() - clearing.middle);
    const float before = Dot(way, toEye);
    if (before < -size) return size;
    return Clamp(Length(way - toEye * before) - clearing.radius * Body, Small, size);
}
}  // namespace

/// Takes all memory now: pools are filled before a fight, and play within it.
void ParticleSystem::SetEffect(const std::string& effectName) {
    effect = &ParticleEffect::Find(effectName);
    Clear();  // what still flies is another effect's
    sparks.reserve(MostSparks(*effect));
    due.reserve(effect->emitters.size());
    if (playing) Play();
}

void ParticleSystem::OnEnable() {
    Visual::OnEnable();
    Clear();
    playing = false;
    if (playsOnEnable) Play();
}

double ParticleSystem::Now() const {
    return realTime > 0 ? Time::Real() * double(realTime) : Time::Now();
}

/// Whatever flies already goes on from where it is.
void ParticleSystem::SetRealTime(float times) {
    const double before = Now();
    realTime = times;
    const double later = Now() - before;
    begun += later;
    lastFrame += later;
    for (Spark& spark : sparks) spark.born += later;
}

void ParticleSystem::Play() {
    if (!effect) return;
    // The first particles come after the frame's moves: whoever takes an effect from a pool places it after this call.
    begun = Now();
    lastFrame = begun - 1;
    due.assign(effect->emitters.size(), 0);
    playing = true;
}

void ParticleSystem::OnLateUpdate() {
    const double now = Now();
    std::erase_if(sparks, [now](const Spark& spark) { return now - spark.born >= double(spark.life); });
    if (!playing) return;
    const float before = float(lastFrame - begun), age = float(now - begun);
    lastFrame = now;
    for (size_t i = 0; i < effect->emitters.size(); i++) {
        const Emitter& emitter = effect->emitters[i];
        if (before < emitter.delay && age >= emitter.delay) Emit(int(i), emitter.burst);
        const float end = emitter.loops ? age : std::min(age, emitter.delay + emitter.seconds);
        due[i] += emitter.rate * std::max(end - std::max(before, emitter.delay), 0.0f);
        const int whole = int(due[i]);
        due[i] -= float(whole);
        Emit(int(i), whole);
    }
    if (!effect->loops && age >= effect->seconds) playing = false;
}

/// Any corner of its clay as it stands at rest, seen from here.
Vec3 ParticleSystem::PlaceOn(const ModelRenderer& renderer) const {
    const std::vector<ModelVertex>& corners = renderer.model->levels.back().vertices;
    const size_t corner = size_t(Random::Looks().Index(int(corners.size())));
    return renderer.transform.ToWorld(corners[corner].position) - transform.Position();
}

void ParticleSystem::Emit(int index, int count) {
    const Emitter& emitter = effect->emitters[size_t(index)];
    const float scale = size * transform.Scale().y;
    const Quat& turn = transform.Rotation();
    const Vec3 origin = emitter.follows ? Zero : transform.Position();
    const bool hasModel = model && model->model && !model->model->levels.empty();
    for (int i = 0; i < count; i++) {
        Spark spark;
        spark.start = origin + turn * PlaceIn(emitter) * scale;
        if (emitter.from == Emitter::From::Model && hasModel) spark.start += PlaceOn(*model);
        spark.velocity = turn * DirectionOf(emitter) * (Draw(emitter.speed) * scale);
        spark.born = Now();
        spark.life = std::max(Draw(emitter.life), 0.01f);
        spark.size = Draw(emitter.size) * scale;
        spark.turn = Draw(emitter.turn);
        spark.spin = Draw(emitter.spin);
        spark.floor = origin.y;
        spark.seed = Random::Looks().Value();
        spark.emitter = uint8_t(index);
        sparks.push_back(spark);
        if (onFall && emitter.gravity > 0) ForetellFall(spark);
    }
}

void ParticleSystem::ForetellFall(const Spark& spark) {
    constexpr int Halvings = 8;
    const Emitter& emitter = effect->emitters[spark.emitter];
    const auto placeAt = [&](float age) {
        return spark.start + Flight(spark.velocity, emitter.gravity, emitter.drag, age);
    };
    if (placeAt(spark.life).y > spark.floor) return;  // it is gone before
    float above = 0, below = spark.life;
    for (int i = 0; i < Halvings; i++) {
        const float between = (above + below) / 2;
        (placeAt(between).y > spark.floor ? above : below) = between;
    }
    onFall(placeAt(below), below);
}

void ParticleSystem::Show(Frame& frame) const {
    if (!effect) return;
    const double now = Now();
    for (const Spark& spark : sparks) ShowSpark(frame, spark, float(now - spark.born));
    ShowLightsAndMarks(frame);
}

void ParticleSystem::ShowSpark(Frame& frame, const Spark& spark, float age) const {
    const Emitter& emitter = effect->emitters[spark.emitter];
    const float share = age / spark.life;
    if (share >= 1) return;
    Vec3 place = spark.start + Flight(spark.velocity, emitter.gravity, emitter.drag, age);
    if (emitter.follows) place += transform.Position();
    if (orbit != Zero) place = transform.Position() + Euler(orbit * age) * (place - transform.Position());
    float turn = spark.turn + spark.spin * age;
    const float shownSize = spark.size * Along(emitter.sizes, share);
    const bool rests = emitter.lands && place.y < spark.floor + shownSize;
    if (rests) {
        place.y = spark.floor + shownSize;
        turn = spark.turn;
    }
    const Color color = Along(emitter.colors, share) * tint;
    if (emitter.piece) {
        Figure piece;
        piece.model = emitter.piece;
        piece.matrix =
            Pose(place, Euler(turn, turn * 0.7f, 0), Vec3(SizeBeside(frame.atmosphere.clearing, place, shownSize)));
        piece.layer = uint8_t(object.Layer());
        piece.castsShadow = false;
        piece.look.color = color;
        frame.figures.push_back(piece);
        return;
    }
    Particle particle;
    particle.position = place;
    particle.size = shownSize;
    particle.turn = turn;
    particle.color = color;
    particle.shine = emitter.shine;
    particle.seed = spark.seed;
    particle.shape = emitter.shape;
    particle.layer = uint8_t(object.Layer());
    if (emitter.stretch > 0 && !rests) {
        particle.stretch = FlightSpeed(spark.velocity, emitter.gravity, emitter.drag, age) * emitter.stretch;
    }
    frame.particles.push_back(particle);
}

void ParticleSystem::ShowLightsAndMarks(Frame& frame) const {
    const float age = float(Now() - begun), scale = size * transform.Scale().y;
    const bool fresh = playing || age < effect->seconds;
    if (!fresh) return;
    for (const EffectLight& light : effect->lights) {
        const float left = light.seconds > 0 ? 1 - age / light.seconds : float(playing);
        if (left <= 0) continue;
        const Vec3 color = Vec3(light.color) * Vec3(light.color) * Vec3(tint);
        frame.lights.push_back({transform.Position() + Up * 0.6f, light.reach * scale, color * light.power * left});
    }
    for (const EffectMark& effectMark : effect->marks) {
        const float left = effectMark.seconds > 0 ? effectMark.seconds - age : playing ? 1e9f : 0;
        if (left <= 0) continue;
        GroundMark mark{.shape = effectMark.shape, .position = transform.Position(), .yaw = transform.Angles().y};
        mark.fill = effectMark.fill;
        const float comes = effectMark.fadeIn > 0 ? Clamp01(age / effectMark.fadeIn) : 1;
        const float goes = effectMark.fadeOut > 0 ? Clamp01(left / effectMark.fadeOut) : 1;
        mark.size = Vec2(effectMark.radius * scale * Lerp(0.6f, 1.0f, comes));
        mark.color = effectMark.color * tint;
        mark.color.a *= comes * goes;
        mark.seed = float(object.id);
        mark.layer = uint8_t(object.Layer());
        frame.marks.push_back(mark);
    }
}
