#include "game/ui/effects/HeroMask.h"

#include "engine/cameras/Screen.h"
#include "game/core/Layers.h"

/// Below the main camera, it sees the very same moment.
void HeroMask::OnEnable() {
    constexpr int BeforeAll = -10;
    if (!Camera::Main()) return;
    camera = Camera::Main()->object.CreateChild("Hero's mask").Add<Camera>();
    camera->order = BeforeAll;
    camera->view.layers = Layer::Mask(Layer::Player);
    camera->view.background = {0, 0, 0, 1};
    camera->view.silhouettes = true;
    OnLateUpdate();
    camera->object.SetActive(true);
}

void HeroMask::OnLateUpdate() {
    constexpr float Coarseness = 3;  // pixels of the screen for one of the mask, along each side
    if (!camera) return;
    const glm::ivec2 size = glm::max(glm::ivec2(Screen::Size() / Coarseness), 1);
    TexturePointer& target = camera->view.target;
    if (!target || target->width != size.x || target->height != size.y) {
        target = std::make_shared<const Texture>(Texture{.width = size.x, .height = size.y});
    }
    camera->view.fieldOfView = Camera::Main()->view.fieldOfView;
}

void HeroMask::OnDisable() {
    if (camera) camera->object.Destroy();
}
