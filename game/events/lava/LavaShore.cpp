#include "game/events/lava/LavaShore.h"

#include "engine/physics/Collider.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/Layers.h"
#include "game/events/lava/AddObjectToRenderDepth.h"
#include "game/events/lava/EnableCameraDepth.h"
#include "game/events/lava/LavaFloor.h"
#include "game/player/PlayerController.h"

namespace {
constexpr float Reach = 32;  // metres around the hero
}

void LavaShore::OnEnable() {
    Visual::OnEnable();
    if (auto* depth = EnableCameraDepth::Instance()) depth->RequestDepth();
    if (auto* hero = PlayerController::Instance()) Mark(hero->object);
    StartRoutine(FindIslands());
}

void LavaShore::OnDisable() {
    Visual::OnDisable();
    for (const Ref<AddObjectToRenderDepth>& one : standing) {
        if (one) one->SetEnabled(false);
    }
    standing.clear();
    if (auto* depth = EnableCameraDepth::Instance()) depth->ReleaseDepth();
}

/// He runs from one to the next, and may come far.
Routine LavaShore::FindIslands() {
    for (;;) {
        MarkAround(transform.Position());
        co_await Seconds(1);
    }
}

void LavaShore::MarkAround(const Vec3& place) {
    std::array<Collider*, 256> found;
    const int count = Physics::OverlapSphere(place, Reach, found, Filter(Layer::Mask(Layer::Environment), false));
    for (int i = 0; i < count; i++) {
        if (auto* look = found[size_t(i)]->object.FindInParents<ModelRenderer>()) Mark(look->object);
    }
}

void LavaShore::Mark(Object& thing) {
    auto* mark = thing.Get<AddObjectToRenderDepth>();
    if (mark && mark->IsEnabled()) return;
    if (!mark) mark = &thing.Add<AddObjectToRenderDepth>();
    mark->SetEnabled(true);
    standing.emplace_back(*mark);
}

void LavaShore::Show(Frame& frame) const {
    const auto* capture = CameraDepthCapture::Current();
    if (!capture || !capture->IsLive()) return;
    const auto& floor = *Get<LavaFloor>();
    const Vec3 middle = transform.Position();
    Surface& shore = frame.surfaces.emplace_back();
    shore.matrix = Pose({middle.x, floor.Surface(), middle.z}, NoTurn, {2 * Reach, 1, 2 * Reach});
    shore.layer = uint8_t(object.Layer());
    shore.material = int(frame.materials.size());
    Material& material = frame.materials.emplace_back();
    material.shader = "lava_shore";
    material.isExtra = true;
    material.Set("_CDT", capture->DepthTexture());
    material.Set("_Heat", floor.reveal);
}
