#include "game/run/town/SetInActivePlane.h"

#include "engine/physics/Collider.h"
#include "game/core/Layers.h"
#include "game/player/Hero.h"

Object& SetInActivePlane::Build() {
    constexpr Vec3 Size{120, 4, 120};
    Object& plane = Object::Create("Plane below the world");
    plane.Add<BoxCollider>(Size).SetKind(Collider::Kind::Trigger);
    plane.Add<SetInActivePlane>(Layer::Mask(Layer::PlayerProjectile, Layer::EnemyProjectile));
    return plane;
}

void SetInActivePlane::OnPhysicsStep() {
    constexpr float Depth = 12;
    transform.SetPosition(Flat(Hero::Place()) - Up * Depth);
}

void SetInActivePlane::OnTriggerEnter(Collider& other) {
    if (Layer::Mask(other.object.Layer()) & allowedLayers) other.object.SetActive(false);
}
