#include "game/services/native/MrecProxyImage.h"

#include <algorithm>
#include <utility>

#include "engine/interface/Widgets.h"
#include "game/services/AdsManager.h"
#include "game/services/native/MediationUtils.h"

void MrecProxyImage::AddTo(Object& stack, float height) {
    constexpr float Least = 300, Ratio = 300.0f / 250;
    const auto* ads = AdsManager::Instance();
    if (ads && ads->IsOffered(AdFormat::Banner) && height >= Least)
        Widgets::Box(stack, "Mrec", {height * Ratio, height}).object.Add<MrecProxyImage>();
}

void MrecProxyImage::OnLateUpdate() {
    const Area& area = *Get<Area>();
    const Canvas& canvas = *area.GetCanvas();
    const auto covers = [&](const Canvas* other) { return other->takesKeys && other->order > canvas.order; };
    Show(std::ranges::none_of(Canvas::InOrder(), covers));
    const Vec2 size = area.Extent() * canvas.PixelsPerUnit(), corner = area.PixelOf() - size * 0.5f;
    if (place.corner == corner && place.size == size) return;
    place = {corner, size};
    AdsManager::Instance()->Get<MediationUtils>()->PutMrecOver(place, 1);
}

void MrecProxyImage::Show(bool on) {
    const auto* ads = AdsManager::Instance();
    if (!ads || std::exchange(isShown, on) == on) return;
    auto& phone = *ads->Get<MediationUtils>();
    on ? phone.ShowMrec() : phone.HideMrec();
}
