#include "game/ui/parts/FilmSign.h"

#include "engine/interface/Graphic.h"
#include "engine/scene/Scene.h"
#include "game/services/AdsManager.h"

void FilmSign::ShowAll(bool isReady) {
    Scene::Current()->ForEach<FilmSign>([isReady](FilmSign& sign) { sign.Show(isReady); });
}

void FilmSign::OnEnable() {
    const auto* ads = AdsManager::Instance();
    Show(!ads || ads->IsRewardAdsAvailable());
}

void FilmSign::Show(bool isReady) {
    constexpr float Pale = 0.5f;
    object.GetOrAdd<Group>().alpha = isReady ? 1 : Pale;
}
