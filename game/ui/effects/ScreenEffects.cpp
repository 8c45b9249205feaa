// What each full-screen effect consists of.
#include "engine/files/Read.h"
#include "engine/interface/Canvas.h"
#include "game/ui/ScreenEffectController.h"
#include "game/ui/effects/GlowEffectTarget.h"
#include "game/ui/effects/HeroMask.h"
#include "game/ui/effects/ImageEffectTarget.h"
#include "game/ui/effects/MixerEffectTarget.h"

namespace {
GlowEffectTarget& AddGlow(Object& effect, std::vector<Color> colors) {
    constexpr int BelowTheDisplay = -5;
    Canvas& canvas = Canvas::Create("Glow", BelowTheDisplay);
    canvas.object.SetParent(&effect);
    auto& glow = effect.Add<GlowEffectTarget>(canvas.object, std::move(colors));
    canvas.object.SetActive(true);
    return glow;
}

void AddNeon(Object& effect) {
    auto& neon = AddGlow(
        effect, {{0, 0.9f, 1, 1}, {1, 0.25f, 0.85f, 1}, {0.5f, 0.3f, 1, 1}, {0, 1, 0.7f, 1}, {1, 0.82f, 0.25f, 1}});
    neon.pulseSpeed = 2.1f;  // with the beat of the fight's music
    neon.minAlpha = 0.45f;
}

void AddWarning(Object& effect) {
    auto& warning = AddGlow(effect, {Hex("#b4123a")});
    warning.pulseSpeed = 1.2f;
    warning.minAlpha = 0.3f;
}

void AddTimeStop(Object& effect) {
    constexpr float Muffled = 800;  // Hz
    effect.Add<HeroMask>();
    effect.Add<ImageEffectTarget>("stillness");
    effect.Add<MixerEffectTarget>(&SoundMixer::lowPass, Muffled);
}

void AddStar(Object& effect) {
    constexpr float Thin = 2000, Swimming = 0.2f;  // Hz; share
    effect.Add<ImageEffectTarget>("speed");
    effect.Add<MixerEffectTarget>(&SoundMixer::highPass, Thin);
    effect.Add<MixerEffectTarget>(&SoundMixer::chorus, Swimming);
}

void AddGrey(Object& effect) {
    effect.Add<HeroMask>();
    effect.Add<ImageEffectTarget>("grey");
}

void Fill(Object& effect, ScreenEffectType type) {
    switch (type) {
        case ScreenEffectType::NeonParty:
            return AddNeon(effect);
        case ScreenEffectType::LowHpGreyScale:
            return AddGrey(effect);
        case ScreenEffectType::BossWarning:
            return AddWarning(effect);
        case ScreenEffectType::DamageFlash:
            AddGlow(effect, {Hex("#ff2a1c")});
            return;
        case ScreenEffectType::TimeStopFocus:
            return AddTimeStop(effect);
        case ScreenEffectType::InvincibleStar:
            return AddStar(effect);
        case ScreenEffectType::FireScreen:
            effect.Add<ImageEffectTarget>("flames");
            return;
        case ScreenEffectType::None:
            return;
    }
}
}  // namespace

Object& ScreenEffectController::Build() {
    Object& object = Object::Create("Screen effects");
    auto& controller = object.Add<ScreenEffectController>();
    for (const EffectEntry& entry : Read<std::vector<EffectEntry>>("screen_effects.json")) {
        Object& effect = Object::Create(std::string(NameOf(entry.effectType)));
        Fill(effect, entry.effectType);
        controller.AddEffect(entry, effect);
    }
    return object;
}
