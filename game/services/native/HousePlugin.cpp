#include "game/services/native/HousePlugin.h"

#include "engine/cameras/Screen.h"
#include "game/services/HouseNetwork.h"
#include "game/services/native/MediationUtils.h"
#include "game/services/native/NativeAdManager.h"

namespace {
/// The parts of a call: its name, and what it brings.
class Words {
public:
    explicit Words(const std::string& call) : call(call) {}

    std::string operator[](int number) const {
        size_t start = 0;
        for (int i = 0; i < number && start <= call.size(); i++)
            start = std::min(call.find('|', start), call.size()) + 1;
        return start < call.size() ? call.substr(start, call.find('|', start) - start) : "";
    }
    float Number(int number) const { return ParseReal((*this)[number]).value_or(0); }
    /// Where the numbers from there on say: in pixels from the top left corner.
    Rect Place(int top, int left, int width, int height) const {
        const Vec2 size(Number(width), Number(height));
        return {{Number(left), Screen::Size().y - Number(top) - size.y}, size};
    }

private:
    const std::string& call;
};
}  // namespace

void HousePlugin::OnCreate() {
    Get<NativeAdManager>()->plugin.hear = [this](const std::string& call) { HearNative(call); };
    Get<MediationUtils>()->plugin.hear = [this](const std::string& call) { HearMediation(call); };
}

void HousePlugin::HearNative(const std::string& call) {
    const Words words(call);
    const std::string what = words[0], key = words[1];
    if (what == "Initiate" || what == "setLogEnabled") return;
    const auto answer = [this, key = key](std::string_view how) {
        Get<NativeAdManager>()->Notify(how, key + "|the town");
    };
    Advert& advert = adverts[key];
    if (what == "loadAd") {
        advert.shop = next++;
        return answer("NotifyNativeLoaded");
    }
    if (what == "showFSA") {
        return HouseNetwork::Instance()->Show(AdFormat::Interstitial,
                                              {.onGone = [answer = answer](bool) { answer("OnNativeAdClosed"); }});
    }
    if (what == "updateNativeAdPosition") advert.place = words.Place(2, 3, 4, 5);
    if (what == "setNativeAdVisible") advert.isVisible = words.Number(2) > 0;
    if (what == "destroyNativeAd") advert.shop = -1;
    Draw(advert);
}

void HousePlugin::HearMediation(const std::string& call) {
    const Words words(call);
    const std::string what = words[0];
    Advert& advert = adverts["mrec"];
    if (what == "createMrec") {
        advert.shop = next++;
        return Get<MediationUtils>()->Notify("NotifyMrecLoaded", "");
    }
    if (what == "updateMrec") advert.place = words.Place(3, 4, 1, 2);
    if (what == "updateMrecScale") advert.scale = words.Number(1);
    if (what == "showMrec") advert.isVisible = true;
    if (what == "hideMrec") advert.isVisible = false;
    Draw(advert);
}

void HousePlugin::Draw(Advert& advert) {
    constexpr int AboveAllMenus = 79;
    if (advert.canvas) advert.canvas->Destroy();
    advert.canvas = nullptr;
    if (!advert.isVisible || advert.shop < 0) return;
    Canvas& canvas = Canvas::Create("Native", AboveAllMenus);
    advert.canvas = canvas.object;
    const Vec2 size = advert.place.size * advert.scale / canvas.PixelsPerUnit();
    HouseNetwork::Paint(canvas.object, {.at = canvas.FromPixel(advert.place.Center()), .size = size}, advert.shop);
    canvas.object.SetActive(true);
}
