#include "game/weapons/guns/WeaponLook.h"

#include <algorithm>

#include "engine/assets/Model.h"
#include "engine/files/Read.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/Energy.h"
#include "game/core/ModelNames.h"
#include "game/run/ChapterController.h"
#include "game/ui/parts/Tiers.h"

namespace {
/// A line of data/muzzle_flashes.csv.
struct MuzzleFlash {
    ProjectileType weapon{};
    std::string look, special, evolved;  // in data/particles/
    float size = 1;
    Color tint{1};

    RECORD(weapon, look, special, evolved, size, tint)
};

const MuzzleFlash* FlashOf(ProjectileType weapon) {
    static const auto all = ReadRows<MuzzleFlash>("muzzle_flashes.csv");
    const auto found = std::ranges::find(all, weapon, &MuzzleFlash::weapon);
    return found != all.end() ? &*found : nullptr;
}
}  // namespace

WeaponLook::WeaponLook(ProjectileType type) : type(type), renderer(object.GetOrAdd<ModelRenderer>()) {
    BuildMuzzle();
    Dress(0, false);
}

void WeaponLook::BuildMuzzle() {
    constexpr float EvolvedSize = 1.3f;
    const MuzzleFlash* kind = FlashOf(type);
    if (!kind) return;
    muzzle = &object.CreateChild("Muzzle");
    const auto add = [&](const std::string& effect, float larger = 1) {
        auto& particles = muzzle->Add<ParticleSystem>(effect);
        particles.playsOnEnable = false;
        particles.size = kind->size * larger;
        particles.tint = kind->tint;
        return &particles;
    };
    flash = add(kind->look);
    specialFlash = add(kind->special);
    evolvedFlash = add(kind->evolved, EvolvedSize);
    muzzle->SetActive(true);
}

void WeaponLook::Dress(int tier, bool isEvolved) {
    constexpr float Glow = 0.12f;  // faint: the clay keeps its colours
    usualFlash = isEvolved ? evolvedFlash : flash;
    renderer.SetModel(ModelNames::One(isEvolved ? "evolved weapon" : "weapon", type));
    const bool shines = !ChapterController::isCheating_APK;
    const Vec3 light(Tiers::Of(isEvolved ? Tiers::Evolved : tier).light);
    renderer.look.glowColor = Color(light, shines ? Glow : 0);
    if (isEvolved && shines) {
        Energy::Charge(object, Color(light, Energy::Usual));
    } else {
        Energy::Drain(object);
    }
    const ModelPoint* end = renderer.model ? renderer.model->FindPoint("muzzle") : nullptr;
    if (muzzle && end) muzzle->transform.SetLocalPosition(end->position);
}

void WeaponLook::FlashMuzzle(bool isSpecial) const {
    ParticleSystem* particles = isSpecial ? specialFlash : usualFlash;
    if (particles) particles->Play();
}
