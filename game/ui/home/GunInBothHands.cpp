#include "game/ui/home/GunInBothHands.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ArmIKHandler.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"

bool GunInBothHands::Suits(const Object& gun) {
    constexpr float Stock = 0.5f, Longest = 1.2f, Widest = 1;  // metres behind its grip, before it, across
    const Bounds& bounds = gun.Get<ModelRenderer>()->model->bounds;
    return bounds.Min().z < -Stock && bounds.Max().z < Longest && 2 * bounds.extents.x < Widest;
}

GunInBothHands::GunInBothHands(Animator& hero, Object& gun) : hero(hero) {
    constexpr Vec3 Lowered{-0.8f, -0.7f, 0.3f}, Across{-0.8f, 0.36f, 0.12f};  // where it points, seen from him
    constexpr float Barrel = 0.46f, SwingsUpFor = 0.45f;
    Object &grip = object.CreateChild("Grip"), &hand = object.CreateChild("SecondHand"),
           &way = object.CreateChild("Way");
    gun.SetParent(&grip, false);
    grip.transform.SetPosition(BeforeHisChest());
    hand.transform.SetPosition(BeforeHisChest() + Forward * Barrel);
    const Quat his = hero.transform.Rotation();
    way.transform.SetRotation(LookRotation(his * Lowered));
    Tween::Turn(way.transform, LookRotation(his * Across), SwingsUpFor).SetEase(Ease::OutBack).SetUnscaled();
    arms = object.Add<ArmIKHandler>();
    arms->gunTransform = grip;
    arms->handTransform = hand;
    arms->gunTargetTransform = way;
}

/// He breathes, and the gun with him.
Vec3 GunInBothHands::BeforeHisChest() const {
    constexpr Vec3 Ahead{0.30f, -0.12f, 0.40f};
    return hero->PoseOf("chest").position + hero->transform.Rotation() * Ahead;
}

void GunInBothHands::OnLateUpdate() {
    arms->gunTransform->transform.SetPosition(BeforeHisChest());
    hero->armR = {arms->gunTransform->transform.Position(), 1};
    hero->armL = {arms->handTransform->transform.Position(), 1};
}
