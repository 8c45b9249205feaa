#pragma once
#include "engine/scene/Object.h"
#include "game/services/AdNetwork.h"

/// Whoever tells a publisher which advert of his brought a player, and what that player's adverts have earned since.
class AttributionService {
public:
    virtual ~AttributionService() = default;
    /// The token is a secret between the two.
    virtual void Start(const std::string& token) = 0;
    virtual void TrackAdRevenue(const AdRevenue& revenue) = 0;
};

/// Passes on what adverts earn, once there is somebody who shall know.
class AttributionHandler : public Component {
public:
    bool initOnAwake = true;
    AttributionService* service = nullptr;  // missing: the game's own reports

    void OnStart() override;

private:
    void Initiate();
};
