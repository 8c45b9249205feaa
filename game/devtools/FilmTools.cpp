#include "game/devtools/FilmTools.h"

#include <algorithm>

#include "engine/interface/Canvas.h"
#include "engine/interface/Graphic.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerController.h"

void FilmTools::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onChapterEndOrRestartRun, {this, &FilmTools::ResetAll});
}

void FilmTools::ToggleUIGameplay() {
    constexpr std::string_view Sheets[] = {"Display", "HeroBars", "Joystick", "Tools"};
    constexpr float Unseen = 0.001f;  // at 0 they couldn't be touched either
    isUIHidden = !isUIHidden;
    Scene::Current()->ForEach<Canvas>([&](Canvas& canvas) {
        if (std::ranges::find(Sheets, canvas.object.name) == std::end(Sheets)) return;
        canvas.object.GetOrAdd<Group>().alpha = isUIHidden ? Unseen : 1;
    });
}

void FilmTools::ChangeTexturePlayer() {
    const auto* hero = PlayerController::Instance();
    auto* figure = hero ? hero->Get<ModelRenderer>() : nullptr;
    if (!figure) return;
    wearsOtherLook = !wearsOtherLook;
    figure->SetModel(wearsOtherLook ? "hero_other" : "hero");
}

void FilmTools::ResetAll() {
    if (isUIHidden) ToggleUIGameplay();
    if (wearsOtherLook) ChangeTexturePlayer();
}
