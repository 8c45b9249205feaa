#include "game/weapons/bullets/BulletPoolingManager.h"

#include <algorithm>

#include "engine/files/Json.h"
#include "engine/time/Time.h"
#include "game/core/EventManager.h"
#include "game/core/Helper.h"
#include "game/core/ModelNames.h"
#include "game/player/Hero.h"
#include "game/weapons/bullets/BombBehavior.h"
#include "game/weapons/bullets/BulletPrefabs.h"
#include "game/weapons/bullets/FirePoolBehavior.h"
#include "game/weapons/bullets/RocketAirStrikeBehavior.h"
#include "game/weapons/bullets/StuckArrow.h"
#include "game/weapons/guns/ShotgunShield.h"

namespace {
BulletCore* CoreOf(Object* object) {
    return object ? object->Get<BulletCore>() : nullptr;
}
}  // namespace

Object& BulletPoolingManager::Build() {
    Object& object = Object::Create("BulletPoolingManager");
    auto& manager = object.Add<BulletPoolingManager>();
    const Json file = Json::Load("bullets.json");
    for (const std::string& name : file.Members()) {
        const std::string weaponName = name.substr(0, name.find('_'));
        const auto add = [&](std::string_view modelKind, std::string_view modelName) -> MiniObjectPooler& {
            return BulletPrefabs::AddPool(object, name, ModelNames::One(modelKind, modelName), file[name]);
        };
        if (const auto weapon = MemberNamed<ProjectileType>(name)) {
            manager.bullets.Set(*weapon, add("bullet", name));
        } else if (const auto enemy = MemberNamed<EnemyProjectileType>(name)) {
            manager.enemyBullets.Set(*enemy, add("shot", name));
        } else if (const auto element = MemberNamed<ElementalProjectile>(name)) {
            manager.elements.Set(*element, add("shot", name));
        } else if (name == "SubBullet") {
            manager.subBullet_Pool = add("shot", name);
        } else if (const auto evolved = MemberNamed<ProjectileType>(weaponName);
                   evolved && name.ends_with("_Evolved")) {
            manager.evolvedBullets.Set(*evolved, add("evolved bullet", weaponName));
        } else if (evolved && name.ends_with("_Special")) {
            manager.specialBullets.Set(*evolved, add("special bullet", weaponName));
        } else {
            file[name].Complain("is no known bullet");
        }
    }
    manager.AddElements();
    return object;
}

void BulletPoolingManager::AddElement(ElementalProjectile kind, int copies, std::function<Object&()> build) {
    elements.Set(kind, MiniObjectPooler::AddTo(object, {std::string(NameOf(kind)), std::move(build)}, copies));
}

void BulletPoolingManager::AddSpawner(SpawnerType kind, int copies, std::function<Object&()> build) {
    spawners.Set(kind, MiniObjectPooler::AddTo(object, {std::string(NameOf(kind)), std::move(build)}, copies));
}

void BulletPoolingManager::AddElements() {
    AddElement(ElementalProjectile::FirePool, 8, FirePoolBehavior::Build);
    elements.SetMost(ElementalProjectile::FirePool);  // or nobody would be seen for the flames
    AddElement(ElementalProjectile::Bomb, 20, BombBehavior::Build);
    AddElement(ElementalProjectile::FakeBow, 60, StuckArrow::Build);
    AddElement(ElementalProjectile::ShotgunShield, 2, ShotgunShieldBehavior::Build);
    AirStrike_Pool = MiniObjectPooler::AddTo(object, {"AirStrike", RocketAirStrikeBehavior::Build}, 6);
}

void BulletPoolingManager::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onWaveEnd, {this, &BulletPoolingManager::OnWaveEnd});
    // A victor dances alone.
    EventManager::RegisterEvent(EventName::onBossDie, {this, &BulletPoolingManager::OnRunEnd});
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &BulletPoolingManager::OnRunEnd});
}

// --- Taking one ---

BulletCore* BulletPoolingManager::SpawnBullet(ProjectileType weapon, const Vec3& position, bool isEvolved) {
    const auto* manager = Instance();
    if (!manager) return nullptr;
    Object* evolved = isEvolved ? manager->evolvedBullets.Take(weapon, position) : nullptr;
    return CoreOf(evolved ? evolved : manager->bullets.Take(weapon, position));
}

BulletCore* BulletPoolingManager::SpawnProjectileEvolution(ProjectileType weapon, const Vec3& position) {
    const auto* manager = Instance();
    return manager ? CoreOf(manager->specialBullets.Take(weapon, position)) : nullptr;
}

BulletCore* BulletPoolingManager::SpawnSubBullet(const Vec3& position) {
    const auto* manager = Instance();
    MiniObjectPooler* pooler = manager ? manager->subBullet_Pool.Get() : nullptr;
    Object* bullet = pooler ? pooler->GetPooledGameObject() : nullptr;
    if (bullet) bullet->transform.SetPosition(position);
    return CoreOf(bullet);
}

BulletCore* BulletPoolingManager::SpawnEnemyBullet(EnemyProjectileType kind, const Vec3& position) {
    const auto* manager = Instance();
    return manager ? CoreOf(manager->enemyBullets.Take(kind, position)) : nullptr;
}

Object* BulletPoolingManager::SpawnElementalProjectile(ElementalProjectile kind, const Vec3& position) {
    const auto* manager = Instance();
    return manager ? manager->elements.Take(kind, position) : nullptr;
}

Object* BulletPoolingManager::SpawnAirStrike(const Vec3& position) {
    const auto* manager = Instance();
    MiniObjectPooler* pooler = manager ? manager->AirStrike_Pool.Get() : nullptr;
    Object* rocket = pooler ? pooler->GetPooledGameObject() : nullptr;
    if (rocket) rocket->transform.SetPosition(position);
    return rocket;
}

Object* BulletPoolingManager::SpawnRangeFinder(RangeFinderType kind, const Vec3& position) {
    const auto* manager = Instance();
    return manager ? manager->rangeFinders.Take(kind, position) : nullptr;
}

Object* BulletPoolingManager::SpawnSpawner(SpawnerType kind, const Vec3& position) {
    const auto* manager = Instance();
    return manager ? manager->spawners.Take(kind, position) : nullptr;
}

// --- Moving them ---

void BulletPoolingManager::RegisterBullet(BulletCore& bullet) {
    auto* manager = Instance();
    if (!manager || bullet.isListed) return;
    bullet.isListed = true;
    manager->activeBullets.push_back(&bullet);
}

void BulletPoolingManager::OnUpdate() {
    if (activeBullets.empty()) return;
    const float passed = Time::Delta();
    RemoveStrays();
    flights.clear();
    commands.clear();
    const size_t count = activeBullets.size();  // whoever joins now flies from the next frame on
    for (size_t i = 0; i < count; i++) {
        BulletCore& bullet = *activeBullets[i];
        if (!bullet.IsLive()) continue;
        if (bullet.StepsItself()) {
            bullet.ManualUpdate(passed);
            continue;
        }
        BulletStep step;
        if (!bullet.PrepareStep(passed, step)) continue;
        if (step.needsSweep) {
            const Filter filter(bullet.settings.HitMask(), false);
            commands.push_back({{step.from, step.way}, step.radius, step.length, filter});
            flights.push_back({&bullet, step});
            continue;
        }
        if (step.hasHit) bullet.ProcessHit(step.hit, step);
        bullet.FinalizeStep(step, passed);
    }
    hits.resize(commands.size() * HitsEach);
    Physics::SphereCasts(commands, hits, HitsEach);
    for (size_t i = 0; i < flights.size(); i++) {
        auto& [bullet, step] = flights[i];
        if (!bullet->IsLive()) continue;
        const Hit* hit = bullet->EvaluateSweepHits(std::span(hits).subspan(i * HitsEach, HitsEach));
        if (hit) bullet->ProcessHit(*hit, step);
        bullet->FinalizeStep(step, passed);
    }
}

/// Forgets who has ended, and ends who has left the view.
void BulletPoolingManager::RemoveStrays() {
    constexpr double Youth = 0.3;                             // seconds in which nobody is a stray
    constexpr float TooFar = 45 * 45, FarIfUnseen = 10 * 10;  // squared metres on the map
    const Vec3 center = Hero::Place();
    for (BulletCore* bullet : activeBullets) {
        if (!bullet->IsLive() || !bullet->settings.destroyOffScreen || Time::Now() - bullet->SpawnTime() <= Youth)
            continue;
        const Vec3 position = bullet->transform.Position();
        const float away = LengthSquared(Flat(position - center));
        if (away > TooFar || (away > FarIfUnseen && !Helper::IsPositionOnScreen(position))) bullet->ExecuteDespawn();
    }
    std::erase_if(activeBullets, [](BulletCore* bullet) {
        bullet->isListed = bullet->IsLive();
        return !bullet->isListed;
    });
}

void BulletPoolingManager::OnWaveEnd() {
    for (BulletCore* bullet : activeBullets) {
        if (bullet->settings.isEnemyBullet && bullet->IsLive()) bullet->ExecuteDespawn();
    }
}

void BulletPoolingManager::OnRunEnd() {
    StopAllRoutines();  // a rain of arrows
    for (BulletCore* bullet : activeBullets) {
        if (bullet->IsLive()) bullet->ExecuteDespawn();
    }
}
