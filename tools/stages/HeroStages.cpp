// What the hero's body can do.
#include "engine/files/Folders.h"
#include "engine/input/InputFile.h"
#include "game/GameScene.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerController.h"
#include "game/run/ChapterController.h"
#include "game/run/town/Arena.h"
#include "tools/stages/Stage.h"

namespace {
/// Plays what is written in a file, as if somebody sat there.
class Ghost : public Component {
public:
    explicit Ghost(InputFile input) : input(std::move(input)) {}

    void OnUpdate() override { input.PostUntil(Time::Real()); }

private:
    InputFile input;
};
}  // namespace

STAGE(parkour, "the hero falls in, steps, climbs, hops and flips; ./stage parkour free lets you lead him") {
    Arena::Build("parkour");
    PlayerController& hero = GameScene::Build();
    ChapterController::Instance()->StartRun();
    if (!words.empty() && words[0] == "free") return;
    auto course = InputFile::Load(Folders::Project() + "/tools/stages/inputs/parkour.txt");
    if (course) hero.object.Add<Ghost>(std::move(*course));
    hero.After(16, [] { EventManager::TriggerEvent(EventName::onBossDie); });  // reason enough to show off
}
