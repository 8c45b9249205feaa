#include "game/services/native/MediationUtils.h"

#include <algorithm>

#include "engine/cameras/Screen.h"
#include "engine/time/Routine.h"
#include "game/services/AdIdChain.h"

void MediationUtils::CreateMrec(const std::string& adUnitId, float dotsPerInch) {
    constexpr float Usual = 160;
    plugin.Call("createMrec", adUnitId, dotsPerInch > 0 ? dotsPerInch / Usual : 1);
}

void MediationUtils::UpdateMrec(float width, float height, float left, float top) {
    plugin.Call("updateMrec", int(width), int(height), int(top), int(left));
}

void MediationUtils::PutMrecOver(const Rect& place, float density) {
    const Vec2 size = Vec2(300, 250) * density, middle = place.corner + place.size / 2.0f;
    UpdateMrec(size.x, size.y, middle.x - size.x / 2, Screen::Size().y - (middle.y + size.y / 2));
    UpdateMrecScale(std::min(place.size.x / size.x, place.size.y / size.y));
}

void MediationUtils::UpdateNative(const std::string& adUnitId, const Vec2& corner, const Vec2& size) {
    plugin.Call("updateNativeAdPosition", adUnitId, int(corner.y), int(corner.x), int(size.x), int(size.y));
}

void MediationUtils::SetNativeVisible(const std::string& adUnitId, bool visible) {
    plugin.Call("setNativeAdVisible", adUnitId, int(visible));
}

void MediationUtils::Notify(std::string_view what, const std::string& message) {
    const size_t bar = message.find('|');
    const auto revenue = ParseReal(std::string_view(message).substr(0, bar));
    const bool isPaid = revenue && std::ranges::count(message, '|') >= 2;
    if (what == "NotifyMrecLoaded" && OnMrecLoaded) OnMrecLoaded();
    if (what == "NotifyMrecLoadFailed" && OnMrecLoadFailed) OnMrecLoadFailed();
    if (what == "NotifyMrecPaid" && isPaid && OnMrecPaid) OnMrecPaid(double(*revenue));
    if (what == "NotifyNativePaid" && isPaid && OnNativePaid) OnNativePaid(double(*revenue));
    if (what == "NotifyNativeLoaded" && bar != message.npos) retryAttempts[message.substr(0, bar)] = 0;
    if (what == "NotifyNativeLoadFailed") {
        const float pause = Backoff(retryAttempts[message]++);
        StartRoutine(CallAfter(RealSeconds(pause), [this, id = message] { CreateNative(id); }));
    }
}
