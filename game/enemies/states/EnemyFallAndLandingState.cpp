#include "game/enemies/states/EnemyFallAndLandingState.h"

#include <initializer_list>

#include "engine/animation/Animator.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyStats.h"
#include "game/enemies/UpdateManager.h"
#include "game/player/states/EntityStateMachine.h"

namespace {
/// The first clip that he knows, if any.
void PlayOneOf(Animator* animator, std::initializer_list<const char*> clips, float blend) {
    if (!animator) return;
    const auto* known = std::ranges::find_if(clips, [&](const char* clip) { return animator->HasState(clip); });
    if (known != clips.end()) animator->CrossFade(*known, blend);
}
}  // namespace

void EnemyFallAndLandingState::Enter(float blendDuration) {
    hasLanded = false;
    timer = 0;
    PlayOneOf(enemy.animator, {"Fall", "Falling", "Run"}, blendDuration);
}

void EnemyFallAndLandingState::HandlePhysics() {
    constexpr float OnHisFeet = 0.5f, Blend = 0.1f, LandingBlend = 0.05f;
    if (enemy.verticalVelocity != 0) {
        const Vec3 drift = Normalize(enemy.WayToHero()) * enemy.stats->MoveSpeed;
        enemy.Rigidbody.velocity = {drift.x, enemy.verticalVelocity, drift.z};
        return;
    }
    enemy.Rigidbody.StopHorizontally();
    if (!std::exchange(hasLanded, true)) PlayOneOf(enemy.animator, {"Land", "Landing"}, LandingBlend);
    timer += UpdateManager::TickTime();
    if (timer >= OnHisFeet) enemy.StateMachine->ChangeState(*enemy.MoveState, Blend);
}
