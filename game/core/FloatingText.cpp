#include "game/core/FloatingText.h"

#include <algorithm>
#include <cmath>

#include "engine/cameras/Camera.h"
#include "engine/core/Random.h"
#include "engine/interface/RichText.h"
#include "engine/time/Time.h"
#include "engine/tween/Ease.h"

namespace {
constexpr float PopTime = 0.16f;    // seconds until it has its own size
constexpr float FadesFrom = 0.65f;  // share of its life
constexpr float MiddleOfDigits = 0.35f;
}  // namespace

void FloatingText::Play(const Vec3& position, std::string newText, const TextGradient& newGradient, float intensity) {
    text = std::move(newText);
    gradient = newGradient;
    begun = Time::Now();
    scale = 1 + style.growth * std::log10(std::max(intensity, 1.0f));
    aside = Random::Looks().Range(-style.spread, style.spread);
    LayLetters();
    transform.SetPosition(position);
    object.SetActive(true);
}

void FloatingText::LayLetters() {
    letters.clear();
    stars.clear();
    const RichText laid = RichText::Lay(text, 0, 1);
    const Vec2 middle(laid.size.x / 2, laid.letters.empty() ? 0 : laid.letters.back().pen.y + MiddleOfDigits);
    for (const RichLetter& letter : laid.letters) {
        const Vec2 place = letter.pen - middle;
        if (letter.sprite >= 0) {
            stars.push_back({place + Vec2(letter.size / 2, letter.size * MiddleOfDigits), letter.size});
        } else if (letter.code != U' ') {
            letters.push_back({letter.code, place});
        }
    }
}

void FloatingText::Show(Frame& frame) const {
    const float age = float(Time::Now() - begun), share = age / style.lifeTime;
    if (share >= 1) return;
    const float pop = style.pop + (1 - style.pop) * Eased(Ease::OutBack, Clamp01(age / PopTime));
    const float alpha = 1 - InverseLerp(FadesFrom, 1, share);
    WorldText shown;
    shown.position = transform.Position() + Vec3(aside, style.rise * Eased(Ease::OutCubic, share), 0);
    shown.size = style.size * scale * pop;
    shown.top = gradient.top;
    shown.bottom = gradient.bottom;
    for (Color* color : {&shown.top, &shown.bottom, &shown.edge}) color->a *= alpha;
    shown.first = int(frame.letters.size());
    shown.count = int(letters.size());
    shown.layer = uint8_t(object.Layer());
    frame.letters.insert(frame.letters.end(), letters.begin(), letters.end());
    frame.texts.push_back(shown);
    if (!stars.empty()) ShowStars(frame, shown);
}

void FloatingText::ShowStars(Frame& frame, const WorldText& shown) const {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Transform& eye = camera->transform;
    for (const Star& star : stars) {
        const Vec2 way = star.middle * shown.size;
        Particle particle;
        particle.position = shown.position + eye.Right() * way.x + eye.Up() * way.y;
        particle.size = star.size * shown.size * 0.6f;
        particle.color = gradient.bottom;
        particle.color.a = shown.top.a;
        particle.shape = Particle::Shape::Star;
        particle.layer = shown.layer;
        Particle edge = particle;
        edge.position += eye.Forward() * 0.05f;
        edge.size *= 1.4f;
        edge.color = shown.edge;
        frame.particles.push_back(edge);
        frame.particles.push_back(particle);
    }
}
