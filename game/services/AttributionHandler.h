#pragma once
#include "engine/scene/Object.h"
#include "game/services/AdNetwork.h"
#include "game/services/Services.h"

/// Whoever tells a publisher which advert of his brought a player, and what that player's adverts have earned since.
class AttributionService {
public:
    virtual ~AttributionService() = default;
    virtual void Start(const AttributionSettings& settings) = 0;
    virtual void TrackAdRevenue(const AdRevenue& revenue) = 0;
    /// The player has come by an address of the game's own.
    virtual void OpenLink(const std::string& address) = 0;
};

/// Passes on what adverts earn, once there is somebody who shall know, and how players who agree have come.
class AttributionHandler : public Component {
public:
    bool initOnAwake = true;
    AttributionService* service = nullptr;  // missing: the game's own reports

    void OnStart() override;
    void OnUpdate() override;

private:
    bool isStarted = false;

    void Initiate();
};
