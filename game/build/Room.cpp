#include "engine/scene/Object.h"
#include "game/build/ItemManager.h"
#include "game/build/SkillManager.h"
#include "game/run/Rooms.h"

void Rooms::Build(Object& managers) {
    managers.Add<ItemManager>();
    managers.Add<SkillManager>();
}
