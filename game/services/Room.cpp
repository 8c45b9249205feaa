#include "game/Rooms.h"
#include "game/services/AdBanners.h"
#include "game/services/AdsController.h"
#include "game/services/AdsManager.h"
#include "game/services/AnalyticsManager.h"
#include "game/services/AttributionHandler.h"
#include "game/services/HouseNetwork.h"
#include "game/services/RemoteConfigManager.h"
#include "game/services/native/BNA.h"
#include "game/services/native/HousePlugin.h"
#include "game/services/native/MediationUtils.h"
#include "game/services/segments/Segments.h"

void Rooms::Services(Object& managers) {
    managers.Add<AnalyticsManager>();
    managers.Add<RemoteConfigManager>();
    managers.Add<HouseNetwork>();
    managers.Add<AdsManager>();
    managers.Add<AdBanners>();
    managers.Add<NativeAdManager>();
    managers.Add<MediationUtils>();
    managers.Add<HousePlugin>();
    managers.Add<BNA>();
    managers.Add<FSA>();
    managers.Add<Segments>();
    managers.Add<AdsController>();
    managers.Add<AttributionHandler>();
}
