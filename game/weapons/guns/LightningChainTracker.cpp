#include "game/weapons/guns/LightningChainTracker.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/time/Time.h"
#include "engine/visuals/Shapes.h"
#include "game/core/EffectPoolingManager.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/player/PlayerStatsManager.h"

LightningChainTracker* LightningChainTracker::Take(const Vec3& place, float seconds) {
    Object* effect = EffectPoolingManager::SpawnLightningChainEffect();
    if (!effect) return nullptr;
    auto& bolt = effect->GetOrAdd<LightningChainTracker>();
    effect->transform.SetPosition(place);
    effect->SetActive(true);
    bolt.Begin(seconds);
    return &bolt;
}

void LightningChainTracker::OnCreate() {
    line = &object.GetOrAdd<Line>();
    line->pattern = Ribbon::Pattern::Lightning;
    line->points.reserve(MostPieces + 1);
}

void LightningChainTracker::Begin(float seconds) {
    constexpr float Width = 0.5f;
    const auto* stats = PlayerStatsManager::Instance();
    const float size = 1 + (stats ? stats->dynamicStatDict[StatType::BonusSize].currentValue : 0);
    line->startWidth = line->endWidth = Width * size;
    line->points.clear();
    targetCount = 0;
    lifeTime = 0;
    maxLifeTime = seconds;
    Jitter();
    Fade();
}

void LightningChainTracker::AddTarget(Object& target, const Vec3& offset) {
    if (targetCount == MostTargets) return;
    targets[size_t(targetCount++)] = {target, offset, target.transform.Position() + offset};
}

void LightningChainTracker::AddTargetStatic(const Vec3& place) {
    if (targetCount < MostTargets) targets[size_t(targetCount++)] = {{}, Zero, place};
}

void LightningChainTracker::OnLateUpdate() {
    constexpr float JitterInterval = 0.05f;
    lifeTime += Time::Delta();
    if (lifeTime >= maxLifeTime) return object.SetActive(false);
    jitterTimer += Time::Delta();
    if (jitterTimer >= JitterInterval) Jitter();
    for (int i = 0; i < targetCount; i++) Follow(targets[size_t(i)]);
    Fade();
    Draw();
}

void LightningChainTracker::Follow(Target& target) const {
    constexpr float Leap = 20;  // metres in one frame: a pooled object that is used elsewhere
    if (!target.followed) return;
    const auto* enemy = target.followed->Get<EnemyControllerBase>();
    const Vec3 place = target.followed->transform.Position() + target.offset;
    if (!target.followed->IsActive() || (enemy && !enemy->isAlive) || Distance(place, target.place) > Leap) {
        target.followed = {};
    } else {
        target.place = place;
    }
}

void LightningChainTracker::Jitter() {
    constexpr float MaxOffset = 0.35f;
    Random& chance = Random::Looks();
    jitterTimer = 0;
    for (size_t i = 0; i < offsets.size(); i++) {
        const auto one = [&] { return chance.Range(-MaxOffset, MaxOffset); };
        offsets[i] = i % PiecesPerLink == 0 ? Zero : Vec3(one(), one(), one());
    }
}

void LightningChainTracker::Draw() {
    line->points.clear();
    for (int i = 0; i + 1 < targetCount; i++) {
        const Vec3 from = targets[size_t(i)].place, to = targets[size_t(i + 1)].place;
        for (int piece = 0; piece < PiecesPerLink; piece++) {
            const float share = float(piece) / PiecesPerLink;
            line->points.push_back(Lerp(from, to, share) + offsets[size_t(i * PiecesPerLink + piece)]);
        }
    }
    if (targetCount > 1) line->points.push_back(targets[size_t(targetCount - 1)].place);
}

void LightningChainTracker::Fade() {
    constexpr float In = 0.05f, Out = 0.15f;
    const Color start = Hex("#f4fbff"), end = Hex("#8fc4ff");
    const float share = Clamp01(std::min(lifeTime / In, (maxLifeTime - lifeTime) / Out));
    line->startColor = Color(Vec3(start), share);
    line->endColor = Color(Vec3(end), share);
    line->shine = 1;
}
