#include "game/events/NavigationHandler.h"
#include "game/run/ChapterController.h"
#include "game/run/EnemyStatsUpdater.h"
#include "game/run/Rooms.h"

void Rooms::Run(Object& managers) {
    managers.Add<ChapterController>();
    managers.Add<EnemyStatsUpdater>();
    managers.Add<NavigationHandler>();
}
