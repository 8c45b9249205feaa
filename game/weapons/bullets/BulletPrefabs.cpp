#include "game/weapons/bullets/BulletPrefabs.h"

#include <algorithm>

#include "engine/files/Read.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/core/pools/MiniObjectPooler.h"
#include "game/core/pools/MiniPoolableObject.h"
#include "game/core/pools/PoolableVFXSpawner.h"
#include "game/weapons/bullets/BulletModifiers.h"
#include "game/weapons/orbits/AxeBehavior.h"
#include "game/weapons/orbits/GuardianBehavior.h"

namespace {
/// What one looks like.
struct BulletKind {
    int copies = 30;
    float scale = 1;
    Color trail{0, 0, 0, 0};  // invisible: none
    float trailWidth = 0.2f, trailSeconds = 0.12f;
    int trails = 1;  // side by side; behind what spins they are braided
    float trailsApart = 0.5f;
    float spin = 0;         // degrees a second about its own vertical
    bool splashes = false;  // where its time is over

    RECORD(copies, scale, trail, trailWidth, trailSeconds, trails, trailsApart, spin, splashes)
};

/// Turns what is seen of a bullet, not the bullet: that looks where it flies.
class Spinning : public Component {
public:
    explicit Spinning(float speed) : speed(speed) {}
    void OnLateUpdate() override { transform.Rotate({0, speed * Time::Delta(), 0}); }

private:
    const float speed;
};

void AddTrails(Object& shown, const BulletKind& kind) {
    if (kind.trail.a <= 0) return;
    for (int i = 0; i < kind.trails; i++) {
        Object& tip = kind.trails == 1 ? shown : shown.CreateChild("Tip");
        auto& trail = tip.Add<Trail>();
        trail.color = kind.trail;
        trail.endColor = Color(Vec3(kind.trail), 0);
        trail.width = kind.trailWidth;
        trail.seconds = kind.trailSeconds;
        if (kind.trails == 1) return;
        tip.transform.SetLocalPosition(Right * (kind.trailsApart * (float(i) - float(kind.trails - 1) / 2)));
        tip.SetActive(true);
    }
}

void AddModel(Object& bullet, const std::string& model, const BulletKind& kind) {
    Object& shown = kind.spin == 0 ? bullet : bullet.CreateChild("Model");
    shown.Add<ModelRenderer>(model).castsShadow = false;
    AddTrails(shown, kind);
    if (kind.spin == 0) return;
    shown.Add<Spinning>(kind.spin);
    shown.SetActive(true);
}

/// Most fly straight ahead.
BulletCore& AddCore(Object& bullet, std::string_view name) {
    if (name.starts_with(NameOf(ProjectileType::Axe))) return bullet.Add<AxeBehavior>();
    if (name.starts_with(NameOf(ProjectileType::Guardian))) return bullet.Add<GuardianBehavior>();
    return bullet.Add<BulletCore>();
}

/// For those that hit by touch; it grows with them.
void AddTouch(Object& bullet, const BulletSettings& settings) {
    auto& touch = settings.boxSize == Zero
                      ? static_cast<Collider&>(bullet.Add<SphereCollider>(settings.sphereCastRadius))
                      : bullet.Add<BoxCollider>(settings.boxSize);
    touch.SetKind(Collider::Kind::Trigger);
    touch.SetCenter(settings.boxOffset);
}

/// Then its time is kept by what knows of ends.
void AddSplash(Object& bullet, BulletCore& core) {
    auto& copy = bullet.Add<MiniPoolableObject>();
    copy.LifeTime = std::exchange(core.settings.lifeTime, 0.0f);
    copy.canspawnVFXBeforeDeactive = true;
    bullet.Add<PoolableVFXSpawner>();
}

Object& BuildBullet(const std::string& name, const std::string& model, const BulletKind& kind,
                    const BulletSettings& settings, const Json& modifiers) {
    Object& bullet = Object::Create(name);
    bullet.SetLayer(settings.isEnemyBullet ? Layer::EnemyProjectile : Layer::PlayerProjectile);
    bullet.transform.SetLocalScale(kind.scale);
    AddModel(bullet, model, kind);
    if (settings.usingTriggerEnterToCheckCollide) AddTouch(bullet, settings);
    BulletCore& core = AddCore(bullet, name);
    core.settings = settings;
    if (kind.splashes) AddSplash(bullet, core);
    core.builtScale = kind.scale;
    core.activeMods = ReadModifiers(modifiers);
    std::ranges::stable_sort(core.activeMods, {}, &IBulletModifier::Priority);
    return bullet;
}
}  // namespace

MiniObjectPooler& BulletPrefabs::AddPool(Object& manager, const std::string& name, const std::string& model,
                                         const Json& entry) {
    const auto kind = Read<BulletKind>(entry["look"]);
    const auto settings = Read<BulletSettings>(entry["flight"]);
    const Json modifiers = entry["hits"];
    const auto build = [=]() -> Object& { return BuildBullet(name, model, kind, settings, modifiers); };
    return MiniObjectPooler::AddTo(manager, {name, build}, kind.copies);
}
