/*
 * Slows enemies and their shots around the hero and makes those enemies take more damage. OnUpdate
 * follows him every frame and scans at intervals; each scan lets go of what has left and then
 * catches what is near. The two lists hold whatever carries the field's factors, so that these can
 * be set back to 1. The ring on the ground pulses by its own timer, faster when enemies are
 * caught.
 */
#include "game/build/skills/SlowField.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"
#include "engine/visuals/Shapes.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyData.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/player/PlayerController.h"
#include "game/player/pickups/ItemScanHandler.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
const Color SlowColor{0.325f, 0.396f, 1, 1};

void Release(EnemyControllerBase& enemy) {
    // Needs a state, which ScanEnemies checks before an enemy enters the list.
    enemy.state->moveSpeedMultiplier = enemy.state->damageTakenMultiplier = 1;
    if (enemy.flash) enemy.flash->RemovePermanentColor();
}
}  // namespace

Object& SlowField::Build() {
    constexpr int MostEnemies = 300, MostShots = 100;
    Object& object = Object::Create("TheOne_SlowAreaVisualizer");
    auto& field = object.Add<SlowField>();
    // The reserved space is also the limit: the scans stop adding when size reaches capacity, so
    // the lists don't grow beyond it.
    field.affectedEnemies.reserve(MostEnemies);
    field.affectedProjectiles.reserve(MostShots);
    field.marker = &object.Add<GroundMarker>();
    field.marker->mark.shape = GroundMark::Shape::Ring;
    field.marker->mark.fill = 1;
    return object;
}

void SlowField::SetFactors(float moveSpeedMultiplier, float damageTakenMultiplier) {
    moveSpeed = moveSpeedMultiplier;
    damageTaken = damageTakenMultiplier;
    // Those already held must get the new speed at once. ScanEnemies knows them by it and would
    // otherwise add them a second time.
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
        // With a scanRadius of 5 the ring is drawn at 5, but enemies and shots are caught up to 6.
        ScanEnemies(transform.Position(), scanner->scanRadius * Wider);
        ScanProjectiles(transform.Position(), scanner->scanRadius * Wider);
    }
    UpdateVisualDisplay(scanner->scanRadius);
}

void SlowField::ScanEnemies(const Vec3& center, float radius) {
    std::erase_if(affectedEnemies, [&](const Ref<EnemyControllerBase>& enemy) {
        if (!enemy) return true;
        // The dead and inactive are released as well, so an enemy that is used again doesn't start
        // out slowed.
        const bool isGone = !enemy->object.IsActive() || !enemy->isAlive;
        if (!isGone && Distance(enemy->transform.Position(), center) <= radius) return false;
        Release(*enemy);
        return true;
    });
    auto* crowd = EnemyJobBurstController::Instance();
    if (!crowd) return;
    crowd->ForEachNear(center, radius, [&](EnemyControllerBase& enemy, ITakeDamage&) {
        const auto* data = enemy.Get<EnemyData>();
        // Bosses are left alone, and so is everyone new while the list is full. Letting go first
        // has made room by now.
        if (!enemy.state || !data || data->isBoss || affectedEnemies.size() == affectedEnemies.capacity()) return;
        // The speed itself marks who is caught, which spares a search through the list but needs a
        // factor other than 1.
        if (enemy.state->moveSpeedMultiplier == moveSpeed) return;  // is in it
        Hold(enemy);
        if (enemy.flash) enemy.flash->SetPermanentColor(SlowColor);
        affectedEnemies.push_back(enemy);
    });
}

/// All are let go and caught again: they may have flown on, ended, or begun a new flight since.
void SlowField::ScanProjectiles(const Vec3& center, float radius) {
    ReleaseProjectiles();
    const auto* bullets = BulletPoolingManager::Instance();
    if (!bullets) return;
    for (BulletCore* shot : bullets->LiveBullets()) {
        if (!shot->settings.isEnemyBullet || !shot->IsLive()) continue;
        if (Distance(shot->transform.Position(), center) > radius) continue;
        // Asked only for a shot that would be added; with a full list the rest needn't be looked
        // at.
        if (affectedProjectiles.size() == affectedProjectiles.capacity()) return;
        shot->speedFactor = moveSpeed;
        affectedProjectiles.push_back(shot);
    }
}

void SlowField::ReleaseProjectiles() {
    for (const auto& shot : affectedProjectiles) {
        if (shot) shot->speedFactor = 1;
    }
    affectedProjectiles.clear();
}

void SlowField::ClearAllEffects() {
    for (const auto& enemy : affectedEnemies) {
        if (enemy) Release(*enemy);
    }
    affectedEnemies.clear();
    ReleaseProjectiles();
}

/// It swells up and fades, then rests.
void SlowField::UpdateVisualDisplay(float scanRadius) {
    // Busy means that enemies are held; shots alone don't count.
    constexpr float RestBusy = 0.5f, RestEmpty = 3, ShownBusy = 2.5f, ShownEmpty = 1.5f;
    const bool isBusy = !affectedEnemies.empty();
    // Chosen anew each frame, so a phase can end early: after 1 second of rest in an empty field,
    // a caught enemy lowers the limit from 3 to 0.5 and the ring appears at once.
    const float duration = isShowing ? (isBusy ? ShownBusy : ShownEmpty) : (isBusy ? RestBusy : RestEmpty);
    pulseTimer += Time::Delta();
    if (pulseTimer >= duration) {
        isShowing = !isShowing;
        pulseTimer = 0;
    }
    marker->mark.size = Vec2(scanRadius);
    // Half a sine wave: over 2.5 seconds the ring is invisible at 0, full at 1.25 and gone again
    // at the end, so no phase begins or ends with a jump.
    marker->mark.color = {Vec3(SlowColor), isShowing ? std::sin(pulseTimer / duration * Pi) : 0};
}
