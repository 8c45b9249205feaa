#include "game/weapons/bullets/StuckArrow.h"

#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/ModelNames.h"

Object& StuckArrow::Build() {
    Object& arrow = Object::Create("StuckArrow");
    arrow.Add<ModelRenderer>(ModelNames::One("shot", "FakeBow")).castsShadow = false;
    arrow.Add<StuckArrow>();
    return arrow;
}

void StuckArrow::StickIn(const Object& object) {
    constexpr float Seconds = 2;
    victim = object;
    place = object.transform.ToLocal(transform.Position());
    turn = Inverse(object.transform.Rotation()) * transform.Rotation();
    timeLeft = Seconds;
}

void StuckArrow::OnLateUpdate() {
    timeLeft -= Time::Delta();
    if (!victim || !victim->IsActive() || timeLeft <= 0) return object.SetActive(false);
    transform.SetPose(victim->transform.ToWorld(place), victim->transform.Rotation() * turn);
}
