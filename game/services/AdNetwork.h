#pragma once
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/NamedEnum.h"

/// What fills the whole screen: when the game opens, between two waves, or for a reward.
NAMED_ENUM(AdFormat, AppOpen, Interstitial, Rewarded)

/// Whoever brings adverts. One that is shown says when it is gone, and once that it has paid, before or after that. All
/// calls come on the main thread.
class AdNetwork {
public:
    struct Showing {
        Callback<void()> onPaid;
        Callback<void(bool wasShown)> onGone;
    };

    virtual ~AdNetwork() = default;
    virtual void Start(Callback<void()> onReady) = 0;
    virtual void Load(AdFormat format, Callback<void(bool isLoaded)> onAnswer) = 0;
    virtual bool IsReady(AdFormat format) const = 0;
    virtual void Show(AdFormat format, Showing showing) = 0;
    /// Whether there is a way to it; without one nothing can be loaded.
    virtual bool IsInReach() const { return true; }
};
