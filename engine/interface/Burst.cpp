#include "engine/interface/Burst.h"

#include <cmath>

#include "engine/core/Random.h"
#include "engine/time/Time.h"

namespace {
constexpr float ShrinksFrom = 0.6f;  // share of its life
constexpr float MiddleSize = 0.5f;   // share of the piece that shines
}  // namespace

void Burst::Play() {
    begun = Time::Real();
    leaps.clear();
    for (int i = 0; i < style.count; i++) {
        const float angle = Random::Looks().Range(0.1f, 0.9f) * Pi;
        const float speed = style.speed * Random::Looks().Range(0.4f, 1);
        const Vec2 from(Random::Looks().Range(-0.5f, 0.5f), Random::Looks().Range(-0.5f, 0.5f));
        leaps.push_back({from * style.spread, Vec2(std::cos(angle), std::sin(angle)) * speed});
    }
}

bool Burst::IsPlaying() const {
    return !leaps.empty() && Time::Real() - begun < style.lifeTime;
}

void Burst::Paint(Brush& brush, const Rect& box) {
    if (!IsPlaying()) return;
    const float age = float(Time::Real() - begun);
    const float size = style.size * (1 - InverseLerp(ShrinksFrom, 1, age / style.lifeTime));
    const float turn = Radians(style.turn);
    const Placement whole = brush.place;
    const float flight = std::min(scale.x, scale.y);  // as high as wide, or they would fly askew
    for (const Leap& leap : leaps) {
        const Vec2 way = leap.from * scale + (leap.speed * age - Vec2(0, style.gravity * age * age / 2)) * flight;
        brush.place = whole * Placement{{std::cos(turn), std::sin(turn)},
                                        {-std::sin(turn), std::cos(turn)},
                                        box.corner + box.size * 0.5f + way};
        PaintPiece(brush, size);
    }
    brush.place = whole;
}

void Burst::PaintPiece(Brush& brush, float size) const {
    PlateStyle piece;
    piece.top = piece.bottom = style.color;
    piece.edgeWidth = size * 0.12f;
    piece.round = size * style.round;
    brush.Plate({Vec2(-size / 2), Vec2(size)}, piece);
    const float middle = size * MiddleSize;
    piece.top = piece.bottom = style.shine;
    piece.edgeWidth = 0;
    piece.round = middle * style.round;
    brush.Plate({Vec2(-middle / 2), Vec2(middle)}, piece);
}
