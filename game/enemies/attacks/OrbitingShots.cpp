#include "game/enemies/attacks/OrbitingShots.h"

#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/Enums.h"
#include "game/core/ModelNames.h"

void OrbitingShots::OnCreate() {
    constexpr int Shots = 3;
    constexpr float Radius = 1.25f, Height = 1.3f, Size = 0.8f;
    ring = Object::Create("Orbit");
    ring->SetParent(&object);
    ring->transform.SetLocalPosition(Up * Height);
    for (int i = 0; i < Shots; i++) {
        Object& shot = Object::Create("Shot");
        shot.Add<ModelRenderer>(ModelNames::One("shot", EnemyProjectileType::EliteRangerProjectile_Normal));
        shot.SetParent(ring);
        const Quat turn = Euler(0, 360.0f * float(i) / Shots, 0);
        shot.transform.SetLocalPosition(turn * Forward * Radius);
        shot.transform.SetLocalRotation(turn * Euler(0, 90, 0));  // they look where they fly
        shot.transform.SetLocalScale(Size);
        shot.SetActive(true);
    }
    ring->SetActive(true);
}

void OrbitingShots::OnUpdate() {
    constexpr float DegreesPerSecond = 140;
    ring->transform.SetLocalRotation(Euler(0, float(std::fmod(Time::Now() * DegreesPerSecond, 360.0)), 0));
}

void OrbitingShots::Toggle() {
    constexpr float Wide = 1.5f, Duration = 0.5f;
    isWide = !isWide;
    Tween::KillAll(*ring);
    Tween::Scale(ring->transform, isWide ? Wide : 1, Duration).SetEase(Ease::OutBack);
}
