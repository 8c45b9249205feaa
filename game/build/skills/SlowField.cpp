#include "game/build/skills/SlowField.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"
#include "engine/visuals/Shapes.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/FlashHitEffect.h"
#include "game/player/PlayerController.h"
#include "game/player/pickups/ItemScanHandler.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
const Color SlowColor{0.325f, 0.396f, 1, 1};

void Release(EnemyControllerBase& enemy) {
    enemy.state->moveSpeedMultiplier = enemy.state->damageTakenMultiplier = 1;
    if (enemy.flash) enemy.flash->RemovePermanentColor();
}
}  // namespace

Object& SlowField::Build() {
    constexpr int MostEnemies = 300, MostShots = 100;
    Object& object = Object::Create("TheOne_SlowAreaVisualizer");
    auto& field = object.Add<SlowField>();
    field.affectedEnemies.reserve(MostEnemies);
    field.affectedProjectiles.reserve(MostShots);
    const auto add = [&](GroundMark::Shape shape) {
        GroundMarker& marker = object.CreateChild("Mark").Add<GroundMarker>();
        marker.mark.shape = shape;
        marker.object.SetActive(true);
        return Ref<GroundMarker>(marker);
    };
    field.disc = add(GroundMark::Shape::Glow);
    field.ring = add(GroundMark::Shape::Ring);
    return object;
}

void SlowField::SetFactors(float moveSpeedMultiplier, float damageTakenMultiplier) {
    moveSpeed = moveSpeedMultiplier;
    damageTaken = damageTakenMultiplier;
    for (const auto& enemy : affectedEnemies) {
        if (enemy) Hold(*enemy);
    }
    for (const auto& shot : affectedProjectiles) {
        if (shot) shot->speedFactor = moveSpeed;
    }
}

void SlowField::Hold(EnemyControllerBase& enemy) const {
    enemy.state->moveSpeedMultiplier = moveSpeed;
    enemy.state->damageTakenMultiplier = damageTaken;
}

void SlowField::OnUpdate() {
    constexpr float Pause = 0.1f, Wider = 1.2f;  // than it is drawn
    const auto* hero = PlayerController::Instance();
    const auto* scanner = ItemScanHandler::Instance();
    if (!hero || !scanner) return;
    transform.SetPosition(hero->transform.Position());
    timer += Time::Delta();
    if (timer >= Pause) {
        timer = 0;
        ScanEnemies(transform.Position(), scanner->scanRadius * Wider);
        ScanProjectiles(transform.Position(), scanner->scanRadius * Wider);
    }
    UpdateVisualDisplay(scanner->scanRadius);
}

void SlowField::ScanEnemies(const Vec3& center, float radius) {
    std::erase_if(affectedEnemies, [&](const Ref<EnemyControllerBase>& enemy) {
        if (!enemy) return true;
        const bool isGone = !enemy->object.IsActive() || !enemy->isAlive;
        if (!isGone && Distance(enemy->transform.Position(), center) <= radius) return false;
        Release(*enemy);
        return true;
    });
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd) return;
    crowd->ForEachNear(center, radius, [&](EnemyControllerBase& enemy, ITakeDamage&) {
        const auto* data = enemy.Get<EnemyData>();
        if (!enemy.state || !data || data->isBoss || affectedEnemies.size() == affectedEnemies.capacity()) return;
        if (enemy.state->moveSpeedMultiplier == moveSpeed) return;  // is in it
        Hold(enemy);
        if (enemy.flash) enemy.flash->SetPermanentColor(SlowColor);
        affectedEnemies.push_back(enemy);
    });
}

void SlowField::ScanProjectiles(const Vec3& center, float radius) {
    std::erase_if(affectedProjectiles, [&](const Ref<BulletCore>& shot) {
        if (!shot || !shot->IsLive()) return true;
        if (Distance(shot->transform.Position(), center) <= radius) return false;
        shot->speedFactor = 1;
        return true;
    });
    const auto* bullets = BulletPoolingManager::Instance();
    if (!bullets) return;
    for (BulletCore* shot : bullets->LiveBullets()) {
        const bool isNew = shot->settings.isEnemyBullet && shot->IsLive() && shot->speedFactor != moveSpeed;
        if (!isNew || Distance(shot->transform.Position(), center) > radius) continue;
        shot->speedFactor = moveSpeed;
        affectedProjectiles.push_back(shot);
    }
}

void SlowField::ClearAllEffects() {
    for (const auto& enemy : affectedEnemies) {
        if (enemy) Release(*enemy);
    }
    for (const auto& shot : affectedProjectiles) {
        if (shot) shot->speedFactor = 1;
    }
    affectedEnemies.clear();
    affectedProjectiles.clear();
}

/// It swells up and fades, then rests.
void SlowField::UpdateVisualDisplay(float scanRadius) {
    constexpr float DiscAlpha = 0.35f, RingAlpha = 0.75f;
    constexpr float RestBusy = 0.5f, RestEmpty = 3, ShownBusy = 2.5f, ShownEmpty = 1.5f;
    const bool isBusy = !affectedEnemies.empty();
    const float duration = isShowing ? (isBusy ? ShownBusy : ShownEmpty) : (isBusy ? RestBusy : RestEmpty);
    pulseTimer += Time::Delta();
    if (pulseTimer >= duration) {
        isShowing = !isShowing;
        pulseTimer = 0;
    }
    const float alpha = isShowing ? std::sin(pulseTimer / duration * Pi) : 0;
    disc->mark.size = ring->mark.size = Vec2(scanRadius);
    disc->mark.color = {Vec3(SlowColor), DiscAlpha * alpha};
    ring->mark.color = {Vec3(SlowColor), RingAlpha * alpha};
}
