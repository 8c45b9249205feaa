#include "game/core/EffectPoolingManager.h"

#include "engine/feedback/Feedback.h"
#include "engine/files/Csv.h"
#include "engine/files/Json.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/MiniPoolableObject.h"

namespace {
constexpr float TimeFromFlashToEnemy = 0.4f;
constexpr float WarningScale = 0.5f;

/// A line of data/effects.csv.
struct EffectKind {
    std::string name;
    std::string look;  // in data/particles/
    float size = 1;
    Color tint{1};
    float lifeTime = 0;  // 0: whoever uses it ends it
};

Object& BuildEffect(const EffectKind& kind) {
    Object& effect = Object::Create(kind.name);
    auto& particles = effect.Add<ParticleSystem>(kind.look);
    particles.size = kind.size;
    particles.tint = kind.tint;
    auto& poolable = effect.Add<MiniPoolableObject>();
    poolable.LifeTime = kind.lifeTime;
    poolable.parts = {particles};
    return effect;
}

EffectPool HitEffectOf(ProjectileType weapon) {
    switch (weapon) {
        case ProjectileType::Blaster:
            return EffectPool::blaster_HitEffect_Pool;
        case ProjectileType::Rocket:
            return EffectPool::rocketLauncher_HitEffect_Pool;
        case ProjectileType::Axe:
        case ProjectileType::Guardian:
        case ProjectileType::Fist:
            return EffectPool::fist_HitEffect_Pool;
        case ProjectileType::Shuriken:
            return EffectPool::shuriken_HitEffect_Pool;
        case ProjectileType::Lightning:
            return EffectPool::lightningChain_HitEffect_Pool;
        case ProjectileType::Sword:
            return EffectPool::swordHit_Effect_Pool;
        case ProjectileType::InfernoCannon:
            return EffectPool::infernoCannon_HitEffect_Pool;
        default:
            return EffectPool::pistol_ShotGun_SMG_HitEffect_Pool;
    }
}

FeedbackAction ShowInFeedback(const Json& step) {
    const auto effect = MemberNamed<EffectPool>(step.Text("effect"));
    if (!effect) step.Complain("names no known effect");
    return [effect](const FeedbackMoment& moment) {
        if (effect) EffectPoolingManager::Show(*effect, moment.position);
    };
}
}  // namespace

Object& EffectPoolingManager::Build() {
    Feedback::AddKind("effect", ShowInFeedback);
    Object& object = Object::Create("EffectPoolingManager");
    auto& manager = object.Add<EffectPoolingManager>();
    const Csv table = Csv::Load("effects.csv");
    for (int row = 0; row < table.RowCount(); row++) {
        const std::string& name = table.Cell(row, "effect");
        const auto effect = MemberNamed<EffectPool>(name);
        if (!effect) {
            table.Complain(row, "effect", "is no known effect");
            continue;
        }
        const EffectKind kind{.name = name,
                              .look = table.Cell(row, "look"),
                              .size = table.Real(row, "size", 1),
                              .tint = Hex(table.Cell(row, "tint").c_str(), Color(1)),
                              .lifeTime = table.Real(row, "lifeTime")};
        auto& pooler = object.CreateChild(name).Add<MiniObjectPooler>();
        pooler.GameObjectToPool = {name, [kind]() -> Object& { return BuildEffect(kind); }};
        pooler.PoolSize = table.Whole(row, "copies", pooler.PoolSize);
        manager.pools[size_t(*effect)] = pooler;
    }
    return object;
}

Object* EffectPoolingManager::Spawn(EffectPool effect) {
    const auto* effects = Instance();
    MiniObjectPooler* pooler = effects ? effects->pools[size_t(effect)] : nullptr;
    return pooler ? pooler->GetPooledGameObject() : nullptr;
}

Object* EffectPoolingManager::SpawnAt(EffectPool effect, const Vec3& position) {
    Object* object = Spawn(effect);
    if (object) object->transform.SetPosition(position);
    return object;
}

Object* EffectPoolingManager::Show(EffectPool effect, const Vec3& position) {
    Object* object = SpawnAt(effect, position);
    if (object) object->SetActive(true);
    return object;
}

Object* EffectPoolingManager::SpawnBulletHitEffect(ProjectileType weapon) {
    return Spawn(HitEffectOf(weapon));
}

Object* EffectPoolingManager::SpawnMolotov_Default(const Vec3& position) {
    return SpawnAt(EffectPool::molotov_FirePool_Pool, position);
}

Object* EffectPoolingManager::SpawnMolotov_Upgraded(const Vec3& position) {
    return SpawnAt(EffectPool::molotovUpgraded_FirePool_Pool, position);
}

Object* EffectPoolingManager::SpawnWarningVFX(const Vec3& spawnPos, float scaleMultiplier) {
    Object* warning = Show(EffectPool::spawn_warning_VFX, spawnPos);
    if (warning) warning->transform.SetLocalScale(WarningScale * scaleMultiplier);
    return warning;
}

Object* EffectPoolingManager::SpawnEnemySpawnVFX(const Vec3& spawnPos, float scaleMultiplier) {
    Object* flash = Show(EffectPool::enemySpawn_Effect_Pool, spawnPos);
    if (flash) flash->transform.SetLocalScale(scaleMultiplier);
    return flash;
}

void EffectPoolingManager::SpawnEnemySpawnVFX(const Vec3& spawnPos, Callback<void()> onSpawnEnemy) {
    SpawnEnemySpawnVFX(spawnPos, 1);  // its last enemy may have been a giant
    if (!onSpawnEnemy) return;
    if (auto* effects = Instance()) {
        effects->After(TimeFromFlashToEnemy, std::move(onSpawnEnemy));
    } else {
        onSpawnEnemy();
    }
}
