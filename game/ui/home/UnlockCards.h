#pragma once
#include <span>

#include "engine/interface/Widgets.h"

struct UnlockData;

/// What notices of new things look like.
namespace UnlockCards {
/// One new thing fills the screen. Switched on; its button calls once it can be pressed.
Object& ShowCard(const UnlockData& notice, int number, int count, Callback<void()> onContinue);
/// Its icon leaves the card for the place where the thing can be found from now on.
void Fly(const std::string& icon, const Vec2& fromPixel, Object& target, float seconds);

/// All of them on one page; each comes by `AddToSummary`, the button at the end.
Object& OpenSummary(int playerLevel);
void AddToSummary(Object& summary, const UnlockData& notice);
void AddCollectButton(Object& summary, Callback<void()> onCollect);
}  // namespace UnlockCards
