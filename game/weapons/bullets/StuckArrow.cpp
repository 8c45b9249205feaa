#include "game/weapons/bullets/StuckArrow.h"

#include "engine/visuals/ModelRenderer.h"
#include "game/core/ModelNames.h"
#include "game/core/pools/AutoSetInactive.h"

namespace {
constexpr float Stays = 2;  // seconds
}

Object& StuckArrow::Build() {
    Object& arrow = Object::Create("StuckArrow");
    arrow.Add<ModelRenderer>(ModelNames::One("shot", "FakeBow")).castsShadow = false;
    arrow.Add<StuckArrow>();
    arrow.Add<AutoSetInactive>().activeDuration = Stays;
    return arrow;
}

void StuckArrow::StickIn(const Object& object) {
    victim = object;
    place = object.transform.ToLocal(transform.Position());
    turn = Inverse(object.transform.Rotation()) * transform.Rotation();
}

void StuckArrow::OnLateUpdate() {
    if (!victim || !victim->IsActive()) return object.SetActive(false);
    transform.SetPose(victim->transform.ToWorld(place), victim->transform.Rotation() * turn);
}
