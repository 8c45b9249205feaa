#include "game/weapons/bullets/RocketAirStrikeBehavior.h"

#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/Layers.h"
#include "game/core/ModelNames.h"

Object& RocketAirStrikeBehavior::Build() {
    Object& rocket = Object::Create("AirStrike");
    rocket.Add<ModelRenderer>(ModelNames::One("shot", "AirStrike"));
    rocket.Add<RocketAirStrikeBehavior>();
    return rocket;
}

void RocketAirStrikeBehavior::OnEnable() {
    hasExploded = false;
    timeSinceSpawn = 0;
}

void RocketAirStrikeBehavior::OnPhysicsStep() {
    constexpr float Youth = 0.1f, Ahead = 0.1f;  // seconds without a look; metres that it looks beyond its step
    constexpr uint32_t Meets = Layer::Mask(Layer::Environment, Layer::Enemy, Layer::MutualPlatform);
    if (hasExploded) return;
    timeSinceSpawn += Time::Delta();
    const Vec3 way = transform.Forward();
    const float length = moveSpeed * Time::Delta();
    if (timeSinceSpawn > Youth) {
        const Hit hit = Physics::SphereCast({transform.Position(), way}, sphereRadius, length + Ahead, {Meets, false});
        if (hit) return Explode(hit.point);
    }
    transform.Translate(way * length);
}

void RocketAirStrikeBehavior::Explode(const Vec3& place) {
    constexpr float Clearing = 0.3f;  // seconds until it is free again
    hasExploded = true;
    transform.SetPosition(place);
    explode_FB.Play(place);
    After(Clearing, [this] { object.SetActive(false); });
}
