#include "game/Rooms.h"
#include "game/services/AdBanners.h"
#include "game/services/AdsController.h"
#include "game/services/AdsManager.h"
#include "game/services/AnalyticsManager.h"
#include "game/services/AttributionHandler.h"
#include "game/services/HouseNetwork.h"
#include "game/services/RemoteConfigManager.h"
#include "game/services/segments/Segments.h"

void Rooms::Services(Object& managers) {
    managers.Add<AnalyticsManager>();
    managers.Add<RemoteConfigManager>();
    managers.Add<HouseNetwork>();
    managers.Add<AdsManager>();
    managers.Add<AdBanners>();
    managers.Add<Segments>();
    managers.Add<AdsController>();
    managers.Add<AttributionHandler>();
}
