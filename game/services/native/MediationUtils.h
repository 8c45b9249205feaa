#pragma once
#include <map>

#include "engine/scene/Object.h"
#include "game/services/native/NativePlugin.h"

/// Speaks with the phone's medium-sized adverts, and with native ones that need no chain.
class MediationUtils : public Component {
public:
    NativePlugin plugin;
    Callback<void()> OnMrecLoaded, OnMrecLoadFailed;
    Callback<void(double revenue)> OnMrecPaid, OnNativePaid;

    /// `dotsPerInch`: 0 if the screen doesn't tell.
    void CreateMrec(const std::string& adUnitId, float dotsPerInch);
    void ShowMrec() { plugin.Call("showMrec"); }
    void HideMrec() { plugin.Call("hideMrec"); }
    void UpdateMrec(float width, float height, float left, float top);
    void UpdateMrecScale(float scale) { plugin.Call("updateMrecScale", scale); }
    /// Where it lies over a place of ours, both in pixels from the lower left corner.
    void PutMrecOver(const Rect& place, float density);

    void CreateNative(const std::string& adUnitId) { plugin.Call("createNativeAd", adUnitId); }
    void UpdateNative(const std::string& adUnitId, const Vec2& corner, const Vec2& size);
    void SetNativeVisible(const std::string& adUnitId, bool visible);
    /// What the phone answers. Whatever makes no sense is ignored.
    void Notify(std::string_view what, const std::string& message);

private:
    std::map<std::string, int> retryAttempts;
};
