#include "game/Rooms.h"
#include "game/devtools/CheatPanelController.h"
#include "game/devtools/EnemyBoundsDebugger.h"
#include "game/devtools/FilmTools.h"
#include "game/devtools/QALogViewer.h"
#include "game/devtools/TestItemSpawner.h"
#include "game/devtools/ToolBar.h"
#include "game/devtools/training/TrainingRoomController.h"
#include "game/devtools/training/TrainingRoomUI.h"

void Rooms::Tools(Object& managers) {
    Object& bar = ToolBar::Build().object;
    bar.SetParent(&managers);
    bar.SetActive(true);
    managers.Add<CheatPanelController>();
    managers.Add<TrainingRoomController>();
    managers.Add<TrainingRoomUI>();
    managers.Add<QALogViewer>();
    managers.Add<FilmTools>();
    managers.Add<TestItemSpawner>();
    managers.Add<EnemyBoundsDebugger>();
}
