#include "game/events/sky/MeteorProjectile.h"

#include "engine/physics/Collider.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/EnemiesAround.h"
#include "game/core/GroundRaycaster.h"
#include "game/core/ModelNames.h"
#include "game/core/ScreenShakeController.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/attacks/SkillIndicator.h"
#include "game/player/PlayerHealth.h"
#include "game/ui/SoundController.h"

namespace {
constexpr float Radius = 3, Size = 1.6f;
constexpr Vec3 From{15, 30, 15};
}  // namespace

Prefab MeteorProjectile::Kind() {
    return {"Meteor", []() -> Object& {
                Object& meteor = Object::Create("Meteor");
                Object& rock = meteor.CreateChild("Rock");
                rock.SetActive(false);
                rock.Add<ModelRenderer>(ModelNames::One("shot", "Meteor"));
                rock.Add<ParticleSystem>("meteor_tail");
                rock.transform.SetLocalRotation(FromTo(Up, Normalize(From)));  // its flames stay behind
                return meteor.Add<MeteorProjectile>().object;
            }};
}

void MeteorProjectile::OnCreate() {
    meteorModel = object.FindChild("Rock");
}

/// Of one that is called off nothing stays on the ground.
void MeteorProjectile::OnDisable() {
    if (warning) warning->SetActive(false);
    warning = nullptr;
    if (meteorModel) meteorModel->SetActive(false);
}

void MeteorProjectile::Fall(const Rock& rock) {
    aoeRadius = Radius * rock.size;
    shareOfHealth = rock.shareOfHealth;
    transform.SetLocalScale(rock.size);
    StartRoutine(MeteorRoutine(rock.untilImpact, rock.fall));
}

Routine MeteorProjectile::MeteorRoutine(float untilImpact, float fall) {
    constexpr float Quiet = 1, LeastWarning = 0.1f, UntilGone = 0.6f;
    const float warned = std::max(untilImpact - Quiet, LeastWarning);
    co_await Seconds(untilImpact - warned);
    Warn(warned);
    co_await Seconds(warned - fall);
    meteorModel->transform.SetLocalPosition(From);
    meteorModel->transform.SetLocalScale(Size);
    meteorModel->SetActive(true);
    Tween::MoveLocal(meteorModel->transform, Zero, fall).SetEase(Ease::InSine);
    co_await Seconds(fall);
    Explode();
    co_await Seconds(UntilGone);
    object.SetActive(false);
}

void MeteorProjectile::Warn(float seconds) {
    constexpr float AboveGround = 0.15f;
    Vec3 ground;
    if (!GroundRaycaster::TryGetGroundPosition(transform.Position(), ground)) ground = transform.Position();
    warning = SimpleSkillIndicator::Show(ground + Up * AboveGround,
                                         {.fillDuration = seconds, .maxCenterScale = 2 * aoeRadius});
}

void MeteorProjectile::Explode() {
    const Vec3 place = transform.Position();
    meteorModel->SetActive(false);
    if (warning) warning->SetActive(false);
    warning = nullptr;
    Object* blast = EffectPoolingManager::Show(EffectPool::meteorExplosion_Effect_Pool, place);
    if (blast) blast->transform.SetLocalScale(aoeRadius / Radius);
    if (Helper::IsPositionOnScreen(place)) {
        ScreenShakeController::ActiveScreenShake(ScreenShakeType::softImpact);
        SoundController::PlaySoundEffect(GeneralSFXType::Explosion);
    }
    HurtHero();
    HurtEnemies();
    if (onImpact) onImpact();
}

void MeteorProjectile::HurtHero() const {
    auto* hero = PlayerHealth::Instance();
    if (!hero || Distance(hero->transform.Position(), transform.Position()) > aoeRadius) return;
    hero->TakeDamage({.damage = hero->maxHP * shareOfHealth});
}

/// Whoever stands just outside is thrown back, as long as he is one of the first.
void MeteorProjectile::HurtEnemies() const {
    constexpr float Reach = 1.2f, Damage = 9999, Throw = 15;
    constexpr int MostThrown = 6;
    int thrown = 0;
    for (const Collider* found : EnemiesAround<32>(transform.Position(), aoeRadius * Reach)) {
        auto* enemy = found->Get<EnemyCombat>();
        if (!enemy) continue;
        const Vec3 away = found->transform.Position() - transform.Position();
        if (Length(away) <= aoeRadius) {
            enemy->TakeDamage({.damage = Damage});
        } else if (thrown++ < MostThrown) {
            enemy->ApplyKnockBackForce({.distance = Throw, .direction = Normalize(Flat(away))});
        }
    }
}
