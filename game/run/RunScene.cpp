#include "game/run/RunScene.h"

#include "engine/cameras/Camera.h"
#include "engine/files/Json.h"
#include "engine/physics/Physics.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/HapticController.h"
#include "game/core/ScreenShakeController.h"
#include "game/player/DynamicJoystick.h"
#include "game/player/Hero.h"
#include "game/player/PlayerController.h"
#include "game/player/PlayerStatsManager.h"
#include "game/run/ChapterController.h"
#include "game/ui/CameraInGameController.h"
#include "game/ui/SoundController.h"

PlayerController& RunScene::Build() {
    Layer::ApplyToPhysics();
    Physics::SetGravity({0, -Json::Load("run.json").Real("gravity", 20), 0});

    Object& managers = Object::Create("Managers");
    managers.Add<ChapterController>();
    managers.Add<PlayerStatsManager>();
    managers.Add<SoundController>();
    managers.Add<ScreenShakeController>();
    managers.Add<HapticController>();
    Object& effects = EffectPoolingManager::Build();
    Object& texts = FloatingTextPoolingManager::Build();
    Object& joystick = DynamicJoystick::Build();
    Object& hero = Hero::Build();
    auto& controller = *hero.Get<PlayerController>();
    controller.JoyStick = joystick.FindInChildren<Joystick>();
    Camera::CreateMain();
    Object& cameras = CameraInGameController::Build(hero);

    managers.scene.Build([&] {  // whoever looks for another at his creation finds him
        for (Object* object : {&managers, &effects, &texts, &joystick, &hero, &cameras}) object->SetActive(true);
    });
    return controller;
}
