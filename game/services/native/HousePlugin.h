#pragma once
#include <map>
#include <string>

#include "engine/scene/Object.h"

/// The house in the place of a phone's own code: it hears the same calls, has the town's shops advertise where others
/// would, and gives the same answers.
class HousePlugin : public Component {
public:
    void OnCreate() override;

private:
    struct Advert {
        Rect place;  // in pixels from the lower left corner
        float scale = 1;
        int shop = -1;  // none has come
        bool isVisible = false;
        Ref<Object> canvas;
    };
    std::map<std::string, Advert> adverts;  // by their keys
    int next = 1;                           // shop; the strip begins with the first

    void HearNative(const std::string& call);
    void HearMediation(const std::string& call);
    void Draw(Advert& advert);
};
