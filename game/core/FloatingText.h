#pragma once
#include <string>
#include <vector>

#include "engine/visuals/Visual.h"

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
class FloatingText : public Visual {
public:
    FloatingTextStyle style;
    std::string text;  // may hold tags; an inline picture is shown as a star
    TextGradient gradient;

    /// Begins anew at a place. The intensity is the number that the text shows, or 1.
    void Play(const Vec3& position, std::string newText, const TextGradient& newGradient, float intensity);

    void Show(Frame& frame) const override;

private:
    struct Star {
        Vec2 middle;
        float size;
    };
    std::vector<Letter> letters;  // about the text's middle, in shares of the letter size
    std::vector<Star> stars;
    double begun = 0;
    float scale = 1;  // from its intensity
    float aside = 0;

    void LayLetters();
    void ShowStars(Frame& frame, const WorldText& shown) const;
};
