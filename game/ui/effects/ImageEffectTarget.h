#pragma once
#include <string>

#include "game/ui/effects/ScreenEffectTarget.h"

/// A shader over the finished picture of the fight. It reads "_Intensity"; as "_Center" where the hero is, and the
/// picture's width by its height; and as "_Hero" the mask beside this target, if there is one.
class ImageEffectTarget : public ScreenEffectTarget {
public:
    explicit ImageEffectTarget(std::string shader) : shader(std::move(shader)) {}

    void Apply(float intensity) override;
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    const std::string shader;
};
