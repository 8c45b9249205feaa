#include "game/services/AdsController.h"

#include "engine/interface/Interface.h"
#include "game/core/CustomYields.h"
#include "game/services/AnalyticsManager.h"

using namespace Widgets;

namespace {
constexpr int AboveAllMenus = 80, Lasts = 3;  // seconds
}

void AdsController::ShowRewardAds(std::string_view placement, Callback<void()> onReward, Callback<void()> onClosed) {
    if (advert) return;
    AnalyticsManager::LogEvent("rewarded_ad", {{"placement", std::string(placement)}});
    reward = std::move(onReward);
    closed = std::move(onClosed);
    Fold& menu = Menu("Advert", AboveAllMenus);
    Canvas& canvas = menu.GetCanvas();
    advert = canvas.object;
    Cover(canvas.object, {}, 1);
    Write(*menu.first, "Here would be an advert", 84, {.within = Vec4(60, 0, 60, 0)});
    Dial& clock = Countdown(*menu.second, {.at = {0, 150}, .size = Vec2(270)}, Good);
    clock.Set(1, Lasts);
    Button& close = Press(*menu.second, "Close, no reward", Quiet, {.at = {0, -150}, .size = {640, 130}});
    close.onClick = [this] { End(false); };
    canvas.onBack = [this] { End(false); };
    canvas.object.SetActive(true);
    Interface::SetFocus(&close.object);
    StartRoutine(Play(clock));
}

Routine AdsController::Play(Ref<Dial> clock) {
    for (int left = Lasts - 1; left >= 0; left--) {
        co_await CustomYields::GetRealtime(1);
        if (!clock) co_return;
        clock->Set(float(left) / Lasts, left);
    }
    End(true);
}

void AdsController::End(bool isWatched) {
    if (!advert) return;
    advert->Destroy();
    advert = nullptr;
    Callback<void()> pay = std::move(reward), tell = std::move(closed);
    if (isWatched && pay) pay();
    if (tell) tell();
}
