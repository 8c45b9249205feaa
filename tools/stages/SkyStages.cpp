// Whatever can come from above, over a run.
#include <map>

#include "game/GameScene.h"
#include "game/devtools/AutomaticPlayer.h"
#include "game/events/sky/MeteorRainManager.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/PlayerHealth.h"
#include "tools/stages/Stage.h"

STAGE(sky, "a fight under snow, rain, wind or meteors, or as a dark night falls: say which") {
    const std::string what = words.empty() ? "snow" : words[0];
    GameScene::BeginGame(world, 8);
    Object& player = Object::Create("Automatic player");
    player.Add<AutomaticPlayer>();
    player.SetActive(true);
    PlayerHealth::Instance()->isEventCameraInvincible = true;
    world.Simulate(6);
    auto& sky = *StepDayNightCycle::Instance();
    if (what == "night") return sky.TriggerEverDarkAtWaveEnd();
    if (what == "meteors") return MeteorRainManager::Instance()->Begin();
    const std::map<std::string, WeatherType> weathers = {
        {"snow", WeatherType::Snowy}, {"rain", WeatherType::Rainy}, {"wind", WeatherType::Windy}};
    if (const auto weather = weathers.find(what); weather != weathers.end()) sky.SetWeather(weather->second);
}
