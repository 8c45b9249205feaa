#pragma once
#include <cstdint>
#include <string_view>

/// How a change speeds up and slows down on its way.
enum class Ease : uint8_t {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InExpo,
    OutExpo,
    InOutExpo,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
};

/// How far the back eases swing past their ends: a tenth of the way.
constexpr float UsualOvershoot = 1.70158f;

/// The share of the way done after a share of the time; 0 gives 0 and 1 gives 1.
float Eased(Ease ease, float fraction, float overshoot = UsualOvershoot);

/// "OutBack" as data writes it; an unknown name gives OutQuad and a warning.
Ease EaseNamed(std::string_view name);
