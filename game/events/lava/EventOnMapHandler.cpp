#include "game/events/lava/EventOnMapHandler.h"

#include "game/core/AirOrder.h"
#include "game/core/ScreenShakeController.h"
#include "game/events/lava/LavaBehavior.h"
#include "game/events/lava/LavaFloor.h"
#include "game/events/lava/LavaShore.h"
#include "game/ui/SoundController.h"

namespace {
constexpr float Depth = -2, Height = 1.1f;  // of the lava's object, while it is gone and while it is there
}

void EventOnMapHandler::OnCreate() {
    Singleton::OnCreate();
    Object& floor = object.CreateChild("Lava");
    floor.SetActive(false);
    lava = floor.Add<LavaFloor>();
    floor.Add<LavaBehavior>();
    floor.Add<LavaShore>();
}

void EventOnMapHandler::Rise() {
    constexpr int Breaths = 5;
    constexpr float Breath = 0.55f, Swell = 0.1f;
    Transform& floor = lava->transform;
    const auto move = [&floor](float height, float seconds, Ease ease) {
        return Tween::MoveLocalY(floor, height, seconds).SetEase(ease);
    };
    currentSequence.Kill();
    floor.SetLocalPosition(Up * Depth);
    lava->reveal = 0;
    lava->object.SetActive(true);
    glow = AirLayer(
        AirOrder::Event,
        [](Atmosphere& air) {
            air.fog = {0.30f, 0.06f, 0.04f};
        },
        2);
    currentSequence = Tween::Sequence()
                          .Append(Tween::To(*lava, lava->reveal, 1, 0.5f).SetEase(Ease::InOutSine))
                          .Call(PlaySFX)
                          .Append(move(-0.5f, 0.5f, Ease::InOutSine))
                          .Wait(0.3f)
                          .Call(PlaySFX)
                          .Append(move(-0.3f, 0.3f, Ease::InSine))
                          .Wait(0.05f)
                          .Append(move(1.4f, 1.6f, Ease::OutBack))
                          .Append(move(Height, 0.8f, Ease::InOutSine));
    for (int i = 0; i < Breaths; i++) {
        currentSequence.Append(move(i % 2 ? Height - Swell : Height + Swell, Breath, Ease::InOutSine));
    }
    currentSequence.Append(move(Height, 0.3f, Ease::InOutSine));
}

void EventOnMapHandler::StopCurrentEvent() {
    currentSequence.Kill();
    glow.Lift();
    if (!lava->object.IsActive()) return;
    currentSequence = Tween::Sequence()
                          .Append(Tween::To(*lava, lava->reveal, 0, 0.5f).SetEase(Ease::InOutSine))
                          .Append(Tween::MoveLocalY(lava->transform, Depth, 0.5f).SetEase(Ease::InOutSine))
                          .Call([floor = Ref(lava->object)] { floor->SetActive(false); });
}

void EventOnMapHandler::PlaySFX() {
    SoundController::PlaySoundEffect(GeneralSFXType::WarningHit);
    ScreenShakeController::ActiveScreenShake(ScreenShakeType::prolongedShake);
}

bool EventOnMapHandler::IsLavaThere() {
    const auto* map = Instance();
    return map && map->lava && map->lava->object.IsActive();
}

float EventOnMapHandler::DepthAt(const Vec3& place) {
    return IsLavaThere() ? std::max(Instance()->lava->Surface() - place.y, 0.0f) : 0;
}
