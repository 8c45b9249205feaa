#include "game/bosses/BouncingBombProjectile.h"

#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/bosses/BossKeyAnimEventHandler.h"
#include "game/bosses/LandingPlaces.h"
#include "game/core/ModelNames.h"

Prefab BouncingBombProjectile::Ball() {
    return {"BouncingBall", []() -> Object& {
                Object& ball = Object::Create("BouncingBall");
                ball.SetLayer(Layer::EnemyProjectile);
                ball.Add<ModelRenderer>(ModelNames::One("shot", "BouncingBall"));
                ball.Add<BouncingBombProjectile>().hit_VFX = EffectPool::poisonExplosion_Effect_Pool;
                return ball;
            }};
}

void BouncingBombProjectile::SetUpBouncingBomb(BossKeyAnimEventHandler& from, const Launch& next, const Vec3& target) {
    constexpr float FirstArc = 10;
    SetUpBullet(next);
    thrower = from;
    initialExplodeRange = next.explodeRange;
    transform.SetLocalScale(1);
    bounceCount = 0;
    arcHeight = FirstArc;
    timeToTarget = FirstFlight;
    JumpTo(target);
}

void BouncingBombProjectile::JumpTo(const Vec3& target) {
    from = transform.Position();
    currentTargetPos = target;
    flown = 0;
    if (thrower) thrower->SpawnDefaultCircleIndicator(target, launch.explodeRange, timeToTarget, false);
}

void BouncingBombProjectile::MoveProjectile() {
    constexpr Vec3 Tumble{420, 0, 160};  // degrees a second
    flown += Time::Delta();
    const float done = Clamp01(flown / timeToTarget);
    transform.SetPosition(Lerp(from, currentTargetPos, done) + Up * (4 * arcHeight * done * (1 - done)));
    transform.Rotate(Tumble * Time::Delta());
    if (done >= 1) Bounce();
}

void BouncingBombProjectile::Bounce() {
    constexpr int MaxBounces = 3;
    constexpr float Hop = 4, Lower = 0.7f, Sooner = 0.8f, WiderEach = 0.4f, DrawnRadius = 4;
    Blast(DrawnRadius);
    hit_FB.Play();
    if (++bounceCount >= MaxBounces) return Deactivate();
    const float growth = 1 + WiderEach * float(bounceCount);
    transform.SetLocalScale(growth);
    launch.explodeRange = initialExplodeRange * growth;
    arcHeight *= Lower;
    timeToTarget *= Sooner;
    const Vec3 way = Flat(LandingPlaces::AheadOfHero(timeToTarget) - transform.Position());
    JumpTo(LandingPlaces::PulledIn(transform.Position(), Normalize(way) * Hop));
}
