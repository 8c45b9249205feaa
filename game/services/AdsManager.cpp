#include "game/services/AdsManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Log.h"
#include "engine/time/Routine.h"
#include "engine/time/Time.h"

namespace {
/// 2, 4, 8 seconds and so on, two minutes at most.
float Backoff(int failures) {
    constexpr float Longest = 128;
    return std::min(std::pow(2.0f, float(std::max(failures, 1))), Longest);
}
}  // namespace

void AdsManager::Initialize(AdNetwork& chosen) {
    constexpr float AtTheStart = 25;
    network = &chosen;
    LockInterAdsForSeconds(AtTheStart);
    network->Start([this] {
        isStarted = true;
        Load(AdFormat::AppOpen);
    });
}

// --- Loading ---

void AdsManager::Load(AdFormat format) {
    if (!network) return;
    network->Load(format, [manager = Ref(*this), format](bool isLoaded) {
        if (manager) manager->NoteLoad(format, isLoaded);
    });
}

/// The counter of adverts at the game's opening never falls.
void AdsManager::NoteLoad(AdFormat format, bool isLoaded) {
    int& failed = failures[size_t(format)];
    if (!isLoaded) {
        failed++;
        Routines::AfterReal(Backoff(failed), [manager = Ref(*this), format] {
            if (manager) manager->Load(format);
        });
    } else if (format == AdFormat::AppOpen) {
        appOpenLoaded = Time::Real();
    } else {
        failed = 0;
    }
}

// --- Showing ---

void AdsManager::Show(Request request) {
    constexpr float Fullscreen = 10;  // what hides the game and lets it come back isn't the player's own return
    LockAppOpenAdsForSeconds(Fullscreen);
    request.number = ++requests;
    const AdFormat format = request.format;
    showing = std::move(request);
    const auto isMine = [this, number = requests] { return showing && showing->number == number; };
    network->Show(format, {.onPaid =
                               [this, isMine] {
                                   if (isMine()) showing->isPaid = true;
                               },
                           .onGone =
                               [this, isMine](bool wasShown) {
                                   if (!isMine()) return;
                                   showing->isGone = true;
                                   showing->wasShown = wasShown;
                                   showing->gone = Time::Real();
                               }});
}

/// Whoever waits hears first that he is paid, and then that it is gone.
void AdsManager::OnUpdate() {
    constexpr double LateReward = 0.25;
    if (!showing || !showing->isGone) return;
    const bool maySettle = showing->format != AdFormat::Rewarded || showing->isPaid || !showing->wasShown;
    if (maySettle || Time::Real() - showing->gone >= LateReward) Conclude();
}

void AdsManager::Conclude() {
    constexpr float AfterOpening = 15, BetweenOpenings = 5;
    Request request = std::move(*showing);
    showing.reset();
    Load(request.format);
    if (request.wasShown) {
        switch (request.format) {
            case AdFormat::AppOpen:
                LockInterAdsForSeconds(AfterOpening);
                LockAppOpenAdsForSeconds(BetweenOpenings);
                break;
            case AdFormat::Interstitial:
                LockInterAdsForSeconds(interAdsInterval);
                break;
            case AdFormat::Rewarded:
                LockInterAdsForSeconds(interAfterRewardedCooldown);
                break;
        }
    }
    if (request.onRewardedEnd) request.onRewardedEnd(request.isPaid);
    if (request.onInterEnd)
        request.onInterEnd(request.wasShown ? InterAdCloseReason::ShowSucceeded : InterAdCloseReason::ShowFailed);
}

void AdsManager::ShowRewardAds(Callback<void(bool isPaid)> onEnd) {
    if (showing || !IsRewardAdsAvailable()) return onEnd(false);
    Show({.format = AdFormat::Rewarded, .onRewardedEnd = std::move(onEnd)});
}

void AdsManager::ShowInterAds(Callback<void(InterAdCloseReason)> onEnd) {
    if (showing || !network || !network->IsReady(AdFormat::Interstitial)) return onEnd(InterAdCloseReason::Unloaded);
    if (!adsEnabled) return onEnd(InterAdCloseReason::None);
    if (Time::Real() < interLockedUntil) return onEnd(InterAdCloseReason::Interval);
    Show({.format = AdFormat::Interstitial, .onInterEnd = std::move(onEnd)});
}

/// One that has grown old isn't shown any more.
bool AdsManager::ShowAppOpenAds() {
    constexpr double Oldest = 2 * 3600;
    const bool isFresh = Time::Real() - appOpenLoaded < Oldest;
    if (showing || !network || !network->IsReady(AdFormat::AppOpen) || !isFresh || Time::Now() < appOpenLockedUntil)
        return false;
    Show({.format = AdFormat::AppOpen});
    return true;
}

// --- Pacing ---

void AdsManager::LockInterAdsForSeconds(float seconds) {
    interLockedUntil = std::max(interLockedUntil, Time::Real() + double(seconds));
}

void AdsManager::LockAppOpenAdsForSeconds(float seconds) {
    appOpenLockedUntil = std::max(appOpenLockedUntil, Time::Now() + double(seconds));
}
