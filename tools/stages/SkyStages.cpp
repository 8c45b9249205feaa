// Whatever can come from above, over a run.
#include <map>

#include "game/GameScene.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/events/sky/MeteorRainManager.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/PlayerHealth.h"
#include "tools/stages/Stage.h"

STAGE(sky, "a fight under snow, rain, wind or meteors, or as a dark night falls: say which, or several") {
    GameScene::BeginGame(world, 8);
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(true);
    PlayerHealth::Instance()->isEventCameraInvincible = true;
    world.Simulate(6);
    auto& sky = *StepDayNightCycle::Instance();
    const std::map<std::string, WeatherType> weathers = {
        {"snow", WeatherType::Snowy}, {"rain", WeatherType::Rainy}, {"wind", WeatherType::Windy}};
    for (const std::string& what : words) {
        if (what == "night") sky.TriggerEverDarkAtWaveEnd();
        if (what == "meteors") MeteorRainManager::Instance()->Begin();
        if (const auto weather = weathers.find(what); weather != weathers.end()) sky.SetWeather(weather->second);
    }
}
