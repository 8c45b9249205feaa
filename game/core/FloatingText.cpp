#include "game/core/FloatingText.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Random.h"
#include "engine/time/Time.h"

void FloatingText::Play(const Vec3& position, std::string newText, const TextGradient& newGradient, float intensity) {
    text = std::move(newText);
    gradient = newGradient;
    age = 0;
    scale = 1 + style.growth * std::log10(std::max(intensity, 1.0f));
    aside = Random::Looks().Range(-style.spread, style.spread);
    transform.SetPosition(position);
    object.SetActive(true);
}

void FloatingText::OnUpdate() {
    age += Time::Delta();
}
