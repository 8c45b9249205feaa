#include "game/events/fog/InteractiveFogSystem.h"

#include <algorithm>

#include "engine/files/Read.h"
#include "engine/picture/Light.h"
#include "engine/picture/Sky.h"
#include "engine/time/Time.h"
#include "game/events/fog/FogObstacle.h"
#include "game/player/Hero.h"

namespace {
constexpr int Resolution = 256;

TexturePointer NewField() {
    return std::make_shared<const Texture>(Texture{.width = Resolution, .height = Resolution});
}

TexturePointer NoisePicture() {
    auto texture = std::make_shared<Texture>();
    texture->width = texture->height = Clouds::Side;
    for (const uint8_t one : Clouds::Make()) texture->pixels.insert(texture->pixels.end(), {one, one, one, 255});
    texture->repeats = true;
    return texture;
}

Vec2 OnMap(const Vec3& place) {
    return {place.x, place.z};
}
}  // namespace

InteractiveFogSystem::InteractiveFogSystem() : look(Read<FogLook>("fog.json")) {
    constexpr float Hard = 1e6f;
    const float farScale = look.useDistanceFog ? 1 / (look.farFogDistance - look.nearFogDistance) : 0;
    const float softness = look.useDepthSoftness ? 1 / look.softDepthDistance : Hard;
    sheet.shader = "event_fog";
    sheet.Set("_NoiseTex", NoisePicture());
    sheet.Set("_MainColor", Linear(look.mainColor));
    sheet.Set("_DeepColor", Linear(look.deepColor));
    sheet.Set("_EerieColor", Linear(look.eerieColor));
    sheet.Set("_FogOpacity", look.fogOpacity);
    sheet.Set("_Noise", {look.noiseScale1, look.noiseScale2, look.distortionStrength, look.trailTurbulence});
    sheet.Set("_Fades", {softness, 1 / look.edgeFadeDistance, farScale, -look.nearFogDistance * farScale});
}

void InteractiveFogSystem::OnEnable() {
    Visual::OnEnable();
    fields = {NewField(), NewField()};
    steps.clear();
    sinceStep = 0;
    lastCenter = Flat(Hero::Place());
    for (FogObstacle* obstacle : FogObstacle::ActiveObstacles()) obstacle->Remember();
}

// --- The event's animations ---

void InteractiveFogSystem::Widen(float seconds, Ease ease, float from, float to) {
    radius = from;
    introInwardTween.Kill();
    introInwardTween = Tween::To(*this, radius, to, seconds).SetEase(ease).SetUnscaled();
}

void InteractiveFogSystem::PlayIntroInward(float duration, Ease ease, float startRadius, float endRadius,
                                           Callback<void()> onComplete) {
    fogFadeTween.Kill();
    fade = 1;
    Widen(duration, ease, startRadius, endRadius);
    introInwardTween.OnComplete(std::move(onComplete));
}

void InteractiveFogSystem::PlayFogFade(float targetFade, float duration) {
    fogFadeTween.Kill();
    fogFadeTween = Tween::To(*this, fade, targetFade, duration).SetEase(Ease::InOutSine).SetUnscaled();
}

void InteractiveFogSystem::PlayOutward(float duration, Ease ease, float startRadius, float endRadius,
                                       Callback<void()> onComplete) {
    Widen(duration, ease, startRadius, endRadius);
    PlayFogFade(0, duration);
    fogFadeTween.OnComplete(std::move(onComplete));
}

void InteractiveFogSystem::ResetEventFog() {
    introInwardTween.Kill();
    fogFadeTween.Kill();
    radius = fade = 0;
}

// --- What pushes it ---

void InteractiveFogSystem::OnUpdate() {
    constexpr float StepTime = 1 / 30.0f;
    const Vec3 hero = Hero::Place();
    transform.SetPosition(Flat(hero) + Up * sheetHeight);
    sinceStep += Time::Delta();
    if (sinceStep < StepTime) return;
    const float seconds = std::exchange(sinceStep, 0.0f);
    Flow(hero, seconds);
    TakeStep(Flat(hero), seconds);
}

/// The fog is drawn along a little.
void InteractiveFogSystem::Flow(const Vec3& hero, float seconds) {
    const Vec2 now = (OnMap(hero) - OnMap(lastCenter)) / seconds;
    velocity += (now - velocity) * Clamp01(flowResponseSpeed * seconds);
    flow1 += (flowSpeed1 + velocity * playerMotionInfluence) * seconds;
    flow2 += (flowSpeed2 + velocity * (0.7f * playerMotionInfluence)) * seconds;
}

float InteractiveFogSystem::HeightFalloff(float height) const {
    const float band = std::max(0.1f, 0.25f * (maxInteractionHeight - minInteractionHeight));
    return Clamp01(std::min(maxInteractionHeight - height, height - minInteractionHeight) / band);
}

void InteractiveFogSystem::TakeStep(const Vec3& center, float seconds) {
    constexpr size_t Longest = 120;  // steps: what was pushed aside before has closed again
    constexpr float Margin = 0.1f, Least = 0.001f;
    if (steps.size() >= Longest) steps.erase(steps.begin(), steps.begin() + Longest / 2);
    Step& step = steps.emplace_back();
    step.shift = (OnMap(center) - OnMap(std::exchange(lastCenter, center))) / simulationAreaSize;
    step.seconds = seconds;
    const auto inArea = [&](const Vec3& place) { return OnMap(place - center) / simulationAreaSize + 0.5f; };
    const auto isOutside = [](float now, float before) {
        return std::max(now, before) < -Margin || std::min(now, before) > 1 + Margin;
    };
    const auto obstacles = FogObstacle::ActiveObstacles();
    for (FogObstacle* obstacle : obstacles.first(std::min(obstacles.size(), size_t(MostObstacles)))) {
        const Vec3& place = obstacle->transform.Position();
        const Vec2 now = inArea(place), before = inArea(obstacle->LastPosition());
        const float falloff = HeightFalloff(place.y);
        obstacle->Measure(seconds);
        obstacle->Remember();
        if (falloff <= Least || isOutside(now.x, before.x) || isOutside(now.y, before.y)) continue;
        const size_t slot = size_t(step.count++);
        step.places[slot] = Vec4(now, before);
        step.data[slot] = {obstacle->radius / simulationAreaSize, falloff * obstacle->EffectiveStrength(), 0, 0};
    }
}

// --- The picture ---

Blit InteractiveFogSystem::Draw(const Step& step) const {
    Blit blit;
    Material& material = blit.material;
    material.shader = "event_fog_field";
    material.Set("_MainTex", fields[current]);
    material.Set("_UVOffset", Vec4(step.shift, 0, 0));
    material.Set("_DissipationSpeed", dissipationSpeed);
    material.Set("_DiffusionSpeed", diffusionSpeed);
    material.Set("_DeltaTime", step.seconds);
    material.Set("_ObstacleCount", float(step.count));
    if (step.count > 0) {
        material.Set("_ObstaclesPos", {step.places.begin(), step.places.begin() + step.count});
        material.Set("_ObstaclesData", {step.data.begin(), step.data.begin() + step.count});
    }
    current = 1 - current;
    blit.target = fields[current];
    return blit;
}

void InteractiveFogSystem::Show(Frame& frame) const {
    constexpr float Feather = 6, Thin = 0.25f, Swirls = 0.7f, Contrast = 3;
    for (const Step& step : steps) frame.blits.push_back(Draw(step));
    steps.clear();

    const Vec3 hero = Hero::Place();
    frame.atmosphere.groundFog = {.field = fields[current],
                                  .center = OnMap(lastCenter),
                                  .size = simulationAreaSize,
                                  .hero = hero,
                                  .radius = radius,
                                  .feather = Feather,
                                  .fade = fade};
    const float above = look.useAltitudeDepth ? Clamp01(hero.y / look.altitudeRange) : 0;
    const float far = look.farFogDensityBoost + look.altitudeDensityBoost * above;
    Material& shown = frame.materials.emplace_back(sheet);
    shown.Set("_FlowOffsets", Vec4(flow1, flow2));
    shown.Set("_Density", {Thin * look.fogDensity, Swirls * look.fogDensity, far, Contrast * look.fogContrast});
    const Mat4 area = Pose(transform.Position(), NoTurn, {simulationAreaSize, 1, simulationAreaSize});
    frame.surfaces.push_back({nullptr, area, uint8_t(object.Layer()), int(frame.materials.size()) - 1});
}
