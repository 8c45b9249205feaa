// The shots of CameraInGameController: each raises a camera over the others for a while, and then hands back the view.
#include <optional>

#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/ScreenShakeController.h"
#include "game/player/PlayerController.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/run/GamePlayUIHandler.h"

namespace {
/// From where somebody is filmed who looks into the camera. All metres are those of a virtual camera, for somebody who
/// is two metres high; whoever is larger is filmed from farther away.
struct Angle {
    Vec3 offset;
    float lookHeight, sides;
};
constexpr Angle FromAfar{{0, 2.6f, -5.4f}, 1, 1.8f}, FromNear{{2, 0.9f, -3.8f}, 1, 1.2f},
    Face{{1.2f, 1.4f, -5}, 1.2f, 1}, Dance{{2, 4.2f, -6.4f}, 1, 1.4f};

float SizeOf(const Object& target) {
    constexpr float Usual = 2;
    const auto* figure = target.FindInChildren<ModelRenderer>();
    return figure ? figure->WorldBounds().extents.y * 2 / Usual : 1;
}

/// Before his face, but never so far round him that the player would lose his way.
void Aim(VirtualCamera& camera, Object& target, const Angle& angle) {
    constexpr float Share = 0.7f;
    const Vec3 south = -Forward, side = Normalize(south + Flat(target.transform.Forward()) * Share);
    camera.follow = camera.lookAt = target;
    const float size = SizeOf(target);
    camera.followOffset = LookRotation(-side) * angle.offset * size;
    camera.lookHeight = angle.lookHeight * size;
    camera.sides = angle.sides * size;
    camera.Snap();
}

/// Lets a camera guide the view for as long as it lives: until a shot is over, or another one cuts it short.
class Take {
public:
    explicit Take(Ref<VirtualCamera> filming, int priority = CameraInGameController::activeCameraPriority)
        : camera(filming) {
        camera->SetPriority(priority);
    }
    Take(const Take&) = delete;
    ~Take() {
        if (camera) camera->SetPriority(CameraInGameController::originalCameraPriority);
    }

private:
    Ref<VirtualCamera> camera;
};

/// Leaves the picture to a shot for as long as it lives.
struct HiddenDisplay {
    HiddenDisplay() { GamePlayUIHandler::SetVisible(false); }
    HiddenDisplay(const HiddenDisplay&) = delete;
    ~HiddenDisplay() { GamePlayUIHandler::SetVisible(true); }
};
}  // namespace

void CameraInGameController::StopShots() {
    for (RoutineHandle* shot : {&intro, &bossAppearance, &bossPulse, &focus, &victory}) StopRoutine(*shot);
    bossFight_Camera->SetPriority(originalCameraPriority);
    bossFight_TargetGroup->members.resize(1);  // the hero
}

// --- The hero comes ---

/// One looks into his face until he has landed.
Routine CameraInGameController::ShowHero() {
    constexpr float Longest = 2;
    Aim(*playerIntro_Camera, *default_Camera->follow, Face);
    const Take take(playerIntro_Camera);
    const double end = Time::Now() + Longest;
    co_await Until([end] { return PlayerController::Instance()->IsGrounded || Time::Now() > end; });
}

// --- The boss ---

void CameraInGameController::ActiveBossAppearCamera(Object& boss, const BossAppearance& delays) {
    auto* director = Instance();
    if (!director) return;
    director->StopRoutine(director->bossAppearance);
    director->bossAppearance = director->StartRoutine(director->ShowBoss(boss, delays));
}

Routine CameraInGameController::ShowBoss(Ref<Object> boss, BossAppearance delays) {
    co_await Seconds(delays.firstDelay);
    if (!boss) co_return;
    Aim(*agent_Camera_BeforeBoss, *boss, FromAfar);
    {
        const Take fromAfar(agent_Camera_BeforeBoss);
        co_await Seconds(delays.secondDelay);
        if (boss) Aim(*focusToTargetCamera, *boss, FromNear);
        const Take fromNear(focusToTargetCamera);
        onBossAppear_Camera_FB.Play();
        co_await Seconds(delays.thirdDelay);
    }
    {
        const Take fromAfar(agent_Camera_BeforeBoss);
        co_await Seconds(delays.forthDelay);
    }
    if (boss) bossFight_TargetGroup->Add(*boss, 0);
    bossFight_Camera->Snap();
    bossFight_Camera->SetPriority(activeCameraPriority);
}

void CameraInGameController::FocusBoss() {
    StopRoutine(bossPulse);
    bossPulse = StartRoutine(PulseBossFraming());
}

/// The view leans to the boss while he gathers strength, and mostly back again.
Routine CameraInGameController::PulseBossFraming() {
    constexpr float Speed = 1, Near = 0.6f, Hold = 1, Rest = 0.3f;
    auto& members = bossFight_TargetGroup->members;
    const auto isThere = [&] { return members.size() > 1; };
    for (; isThere() && members[1].weight < Near; co_await NextFrame()) members[1].weight += Speed * Time::Delta();
    if (isThere()) members[1].weight = 1;
    co_await Seconds(Hold);
    for (; isThere() && members[1].weight > Rest; co_await NextFrame()) members[1].weight -= Speed * Time::Delta();
    if (isThere()) members[1].weight = Rest;
}

void CameraInGameController::ActiveBossUniqueSkillSlowMotionAndCamera() {
    if (auto* director = Instance()) director->bossUniqueSkill_FB.Play();
}

// --- Others who enter or fall ---

void CameraInGameController::FocusDefaultCameraForDuration(Object& target, float durationRealtime) {
    auto* director = Instance();
    if (!director) return;
    director->StopRoutine(director->focus);
    director->focus = director->StartRoutine(director->ShowTarget(target, durationRealtime));
}

Routine CameraInGameController::ShowTarget(Ref<Object> target, float seconds) {
    VirtualCamera& camera = *followSpecificTarget_Camera;
    camera.follow = target;
    camera.Snap();
    const Take take(camera, focusCameraPriority);
    co_await RealSeconds(seconds - default_Camera->blend);
}

void CameraInGameController::ResetDefaultCameraTarget() {
    if (auto* director = Instance()) director->StopRoutine(director->focus);
}

void CameraInGameController::TriggerFollowTarget(Object& target, float duration, float delay) {
    auto* director = Instance();
    if (!director) return;
    GamePlayUIHandler::ActiveAnyMessage_RedMessage("Invader Detected!");
    VirtualCamera& camera = *director->followSpecificTarget_Camera;
    camera.follow = target;
    camera.Snap();
    director->StopRoutine(director->focus);
    director->focus = director->StartRoutine(director->ShowForEvent(camera, duration, delay));
}

void CameraInGameController::TriggerFollowTarget_FrontView(Object& target, float duration, float delay) {
    auto* director = Instance();
    if (!director) return;
    VirtualCamera& camera = *director->followSpecificTarget_Camera_FrontView;
    Aim(camera, target, Face);
    director->StopRoutine(director->focus);
    director->focus = director->StartRoutine(director->ShowForEvent(camera, duration, delay));
}

Routine CameraInGameController::ShowForEvent(VirtualCamera& camera, float duration, float delay) {
    const auto holdBackEnd = [] { EventManager::TriggerEvent(EventName::onExternalCauseNeedToDelayEndWaveHappened); };
    std::optional<HiddenDisplay> alone;
    if (&camera == followSpecificTarget_Camera_FrontView) alone.emplace();
    holdBackEnd();
    co_await Seconds(delay);
    holdBackEnd();
    {
        const Take take(camera, focusCameraPriority);
        co_await Seconds(duration);
    }
    holdBackEnd();
}

void CameraInGameController::ActiveUniqueEnemyKillSequence(const Vec3& position, const std::string& message) {
    FloatingTextPoolingManager::SpawnSpecialStatusEvent(position, message);
    auto* director = Instance();
    if (!director || Time::IsPaused()) return;
    director->multiKill_FB.Play();
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::HeavyImpact);
}

// --- Victory ---

void CameraInGameController::ShowVictory() {
    StopRoutine(victory);
    victory = StartRoutine(RiseFromVictor());
}

/// First the boss is seen to fall, then the hero dances, and at last the whole town lies below him.
Routine CameraInGameController::RiseFromVictor() {
    constexpr float BossFalls = 2.5f, Dancing = 5, Rise = 6, Above = 9;  // seconds
    constexpr float Higher = 2;                                          // than the fight was filmed from
    co_await RealSeconds(BossFalls);
    VirtualCamera& camera = *ChapterWonCamera;
    Aim(camera, *default_Camera->follow, Dance);
    const Take take(camera);
    playerWinCamera_FB.Play();
    co_await Seconds(Dancing);
    const Vec3 above = default_Camera->Offset() * Higher;
    co_await Tween::To(camera, camera.followOffset, above, Rise).SetEase(Ease::InOutSine);
    co_await Seconds(Above);
}
