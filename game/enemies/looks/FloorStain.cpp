#include "game/enemies/looks/FloorStain.h"

#include "engine/files/Read.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/visuals/DecalController.h"
#include "game/core/Layers.h"

void FloorStain::AddTo(Object& object, EffectPool effect) {
    static const auto kinds = ReadRows<StainKind>("floor_stains.csv");
    const auto found = std::ranges::find(kinds, effect, &StainKind::effect);
    if (found != kinds.end()) object.Add<FloorStain>(*found);
}

void FloorStain::OnEnable() {
    constexpr float Above = 1, Reach = 5;
    Paint(transform.Position() + Up * Above, Reach, kind);
}

void FloorStain::Paint(const Vec3& from, float reach, const StainKind& stain) {
    static const TexturePointer soot = DecalController::Soot();
    const Hit hit = Physics::Raycast({from, -Up}, reach, Filter(Layer::Mask(Layer::Environment), false));
    auto* floor = hit ? hit.collider->object.FindInParents<DecalController>() : nullptr;
    if (!floor) return;
    floor->ChangeDecalTextureAndColor(stain.isSoot ? soot : nullptr, stain.color);
    floor->AddBloodDecal(hit.point, hit.normal, stain.size);
}
