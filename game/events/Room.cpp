#include "game/Rooms.h"
#include "game/events/ChestSpawnController.h"
#include "game/events/SpecialEventController.h"
#include "game/events/TreasureHunt.h"
#include "game/events/fights/BaseSpecialEvent.h"
#include "game/events/fog/FogEventController.h"
#include "game/events/lava/CameraDepthCapture.h"
#include "game/events/lava/EnableCameraDepth.h"
#include "game/events/lava/EventOnMapHandler.h"
#include "game/events/lava/FloorIsLavaEventHandler.h"
#include "game/events/offers/AngelBlessingHandler.h"
#include "game/events/offers/EvilTradeOffHandler.h"
#include "game/events/sky/MeteorRainManager.h"
#include "game/events/sky/MeteorStrike.h"
#include "game/events/sky/StepDayNightCycle.h"
#include "game/player/pickups/SupportItems.h"
#include "game/player/pickups/WoodenChestBehavior.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
void AddSpecialEvents(Object& managers) {
    auto& events = managers.Add<SpecialEventController>().allEvents;
    using enum InGameSpecialEvents;
    events[Void_Rift] = managers.Add<VoidRiftEventHandler>();
    events[Extend_Ambit] = managers.Add<ExtentAmbitEventHandler>();
    Object& depth = managers.CreateChild("Depth camera");
    auto& capture = depth.Add<CameraDepthCapture>();
    capture.resolutionDownSample = 2;
    capture.swell = 0.12f;
    depth.Add<EnableCameraDepth>();
    depth.SetActive(true);
    managers.Add<EventOnMapHandler>();
    events[Floor_Is_Lava] = managers.Add<FloorIsLavaEventHandler>();
    events[Meteor_Strike] = managers.Add<MeteorStrike>();
    events[Find_The_Treasure] = managers.Add<TreasureHunt>();
    events[Interactive_Fog] = managers.Add<FogEventController>();
}
}  // namespace

void Rooms::Events(Object& managers) {
    AddSpecialEvents(managers);
    managers.Add<AngelBlessingHandler>();
    managers.Add<EvilTradeOffHandler>();
    managers.Add<ChestSpawnController>();
    managers.Add<StepDayNightCycle>();
    managers.Add<MeteorRainManager>();
    constexpr int Chests = 6;  // those that shrink away included
    auto& bullets = *managers.FindInChildren<BulletPoolingManager>();
    bullets.AddElement(ElementalProjectile::WoodenChest, Chests, WoodenChestBehavior::Build);
    SupportItems::AddPools(bullets);
}
