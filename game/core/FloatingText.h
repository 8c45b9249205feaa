#pragma once
#include <string>

#include "engine/scene/Object.h"

/// A text's colours from its upper to its lower edge.
struct TextGradient {
    Color top{1}, bottom{1};
};

/// How the texts of one kind look and move.
struct FloatingTextStyle {
    float size = 0.6f;   // metres from line to line
    float lifeTime = 1;  // seconds of game time
    float rise = 1.2f;   // metres on its way
    float spread = 0;    // metres that it may begin to the side, so that numbers don't cover each other
    float pop = 1.5f;    // how much larger it begins
    float growth = 0;    // how much larger for each digit of its number beyond the first
};

/// A short text that rises from the fight and fades.
class FloatingText : public Component {
public:
    FloatingTextStyle style;
    std::string text;
    TextGradient gradient;

    /// Begins anew at a place. The intensity is the number that the text shows, or 1.
    void Play(const Vec3& position, std::string newText, const TextGradient& newGradient, float intensity);

    void OnUpdate() override;

private:
    float age = 0;
    float scale = 1;  // from its intensity
    float aside = 0;
};
