#include "game/events/lava/UnstablePlatform.h"

#include <cmath>

#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/player/EnvironmentScanHandler.h"
#include "game/ui/SoundController.h"

namespace {
constexpr float Patience = 1.3f;  // seconds
}

const UnstablePlatform* UnstablePlatform::UnderHero() {
    const auto* scan = EnvironmentScanHandler::Instance();
    const Object* ground = scan ? scan->Ground() : nullptr;
    return ground ? ground->Get<UnstablePlatform>() : nullptr;
}

void UnstablePlatform::OnCreate() {
    originalPosition = transform.LocalPosition();
}

void UnstablePlatform::SetPlayerStanding(bool standing) {
    if (isSinking || standing == isPlayerStanding) return;
    isPlayerStanding = standing;
    standTimer = 0;
    standing ? moveTween.Kill() : MoveBack(0.2f);
}

void UnstablePlatform::MoveBack(float seconds) {
    Shake(Zero);
    moveTween.Kill();
    moveTween = Tween::MoveLocal(transform, originalPosition, seconds);
}

/// Only its look shakes: a block that jumps would throw him off.
void UnstablePlatform::Shake(const Vec3& offset) const {
    if (auto* look = Get<ModelRenderer>()) look->offset = offset;
}

void UnstablePlatform::OnUpdate() {
    constexpr float Sag = 0.15f;
    if (isSinking || !isPlayerStanding) return;
    standTimer += Time::Delta();
    const float strength = standTimer * standTimer, now = float(Time::Now());
    Shake(strength * Vec3(0.06f * std::sin(50 * now), 0.04f * std::cos(65 * now), 0.06f * std::sin(80 * now)));
    transform.SetLocalPosition(originalPosition - Up * Sag * std::min(standTimer / Patience, 1.0f));
    if (standTimer >= Patience) TriggerSink();
}

void UnstablePlatform::TriggerSink() {
    constexpr float Crack = 0.4f, Depth = 15, TextHeight = 2;
    isSinking = true;
    Shake(Zero);
    FloatingTextPoolingManager::SpawnStatusFloatingString(transform.Position() + Up * TextHeight, "UNSTABLE!",
                                                          StringStatusColor::SpecialEvent_Color);
    SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
    const float rest = originalPosition.y;
    moveTween = Tween::Sequence()
                    .Append(Tween::MoveLocalY(transform, rest - Crack, 0.08f).SetEase(Ease::OutBounce))
                    .Append(Tween::MoveLocalY(transform, rest - Depth, 0.8f).SetEase(Ease::InCubic));
}

void UnstablePlatform::ResetPlatform() {
    constexpr float Rise = 0.5f;
    isSinking = true;  // nobody shakes it any more
    MoveBack(Rise);
    moveTween.SetEase(Ease::OutCubic).SetUpdate(TweenUpdate::Physics).OnComplete([this] { Destroy(); });
}
