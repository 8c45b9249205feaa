#pragma once
#include <map>
#include <optional>

#include "engine/scene/Object.h"
#include "game/services/AdIdChain.h"
#include "game/services/native/NativePlugin.h"

class NativeAdManager;

/// One advert that the phone draws by itself, at a place of ours.
class NativeAd {
public:
    std::optional<AdIdChain> idChain;
    Callback<void(NativeAd&)> OnLoadedEvent, OnClosedEvent, OnClickedEvent;
    Callback<void(NativeAd&, const std::string& reason)> OnLoadFailedEvent;
    Callback<void(NativeAd&, double micros, const std::string& currency)> OnPaidEvent;

    NativeAd(NativeAdManager& manager, std::string key);

    /// `layout`: 0 the whole screen, 1 a strip with a picture, 2 without.
    void Load(int layout);
    void LoadDelayed(int layout, float seconds);
    /// Its corner at the top left, and its size; in pixels.
    void SetPosition(const Vec2& corner, const Vec2& newSize);
    void SetVisible(bool on);
    void SetBackgroundPadding(int top, int bottom, int left, int right);
    /// Those that lie higher cover the others.
    void SetElevation(float elevation);
    // Of one that fills the screen: the seconds until it can be closed, and what is written beside it.
    void SetCloseDuration(float seconds);
    void SetDesc(const std::string& desc);
    void ShowFSA(float duration, const std::string& desc);
    void Destroy();
    bool IsLoaded() const { return loaded; }
    bool IsVisible() const { return visible; }

private:
    friend class NativeAdManager;

    NativeAdManager& manager;
    const std::string key;
    Vec2 position{0}, size;
    bool visible = false, loaded = false;
    int retryAttempt = 0, type = 0;
    RoutineHandle loadCoroutine;

    void OnLoaded();
    void OnLoadFailed(const std::string& reason);
};

/// Speaks with the phone's native adverts, each under a key.
class NativeAdManager : public Component {
public:
    NativePlugin plugin;

    NativeAd& GetOrCreateNativeAd(const std::string& key);
    /// What the phone answers: the key and more, with "|" between them. Whatever makes no sense is ignored.
    void Notify(std::string_view what, std::string_view message);

    /// Whether the phone's part writes into the phone's log.
    void SetLogEnabled(bool on) { plugin.Call("setLogEnabled", int(on)); }

    void OnStart() override;

private:
    std::map<std::string, NativeAd, std::less<>> nativeAds;
};
