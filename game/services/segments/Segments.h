#pragma once
#include <optional>
#include <string>

#include "game/core/Singleton.h"
#include "game/services/AdNetwork.h"
#include "game/services/segments/RBSHandler.h"

/// Has adverts come as often as a publisher's rule wants it for players like this one. Without a rule all stays as the
/// settings have it.
class Segments : public Singleton<Segments> {
public:
    /// The settings have come: the document with the rule, or an empty text, and the pace for whom it doesn't name.
    void Begin(const std::string& config, float interAdsInterval);
    void NoteAdvert(AdFormat format);
    /// The address that has brought him here says by its query who has sent him.
    void NoteLink(const std::string& address);

private:
    std::optional<RBSHandler> player;
    std::string link;
    bool hasStrip = true;

    void Attribute();
    void Follow();
};
