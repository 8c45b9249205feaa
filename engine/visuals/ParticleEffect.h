#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Record.h"
#include "engine/picture/Frame.h"

/// A value that is drawn anew for each particle, between two ends.
using Spread = std::array<float, 2>;

/// Where in an emitter its particles begin.
NAMED_ENUM(EmitterPlace, Point, Ball, Disc, Ring, Model)

/// One source of particles within an effect. Lengths in metres, times in seconds, angles in degrees.
struct Emitter {
    using From = EmitterPlace;

    // What comes out
    Particle::Shape shape = Particle::Shape::Glow;
    std::string model;                    // instead: small pieces of clay
    std::vector<Color> colors{Color(1)};  // over life
    std::vector<float> sizes{1};          // over life, times `size`
    Spread size{0.2f, 0.2f};
    Spread life{0.5f, 0.5f};
    float shine = 0;
    float stretch = 0;  // length of a streak in seconds of its flight

    // When
    float delay = 0;
    Within<int, 0, 5000> burst = 0;   // at once
    Within<float, 0, 5000> rate = 0;  // a second, while the effect plays
    float seconds = 0;                // how long the rate lasts; 0: one burst only
    bool loops = false;

    // Whereto
    From from = From::Point;
    float radius = 0;
    Vec3 offset{0};
    Vec3 direction{Up};  // of the cone, about the object
    float cone = 180;    // half angle: 180 is everywhere
    Spread speed{0, 0};
    float gravity = 0;  // downwards
    float drag = 0;     // share of the speed lost in a second, roughly
    Spread turn{0, 360};
    Spread spin{0, 0};
    bool follows = false;  // particles move with the object
    bool lands = false;    // they come to rest on the ground level of the object

    const Model* piece = nullptr;  // that `model` names

    RECORD(shape, model, colors, sizes, size, life, shine, stretch, delay, burst, rate, seconds, loops, from, radius,
           offset, direction, cone, speed, gravity, drag, turn, spin, follows, lands)
};

/// A flash of light within an effect.
struct EffectLight {
    Color color{1};
    float power = 4, reach = 4, seconds = 0.2f;  // fades out; 0 seconds: as long as the effect plays

    RECORD(color, power, reach, seconds)
};

/// What an effect leaves on the ground.
struct EffectMark {
    GroundMark::Shape shape = GroundMark::Shape::Circle;
    float radius = 1;
    Color color = GroundMark().color;
    float fill = 0;
    float seconds = 0, fadeIn = 0, fadeOut = 0.3f;

    RECORD(shape, radius, color, fill, seconds, fadeIn, fadeOut)
};

/// A whole effect as a designer writes it in data/particles/NAME.json.
struct ParticleEffect {
    std::vector<Emitter> emitters;
    std::vector<EffectLight> lights;
    std::vector<EffectMark> marks;

    std::string name;
    bool loops = false;
    float seconds = 0;  // until its last particle is gone, unless it loops

    RECORD(emitters, lights, marks)

    /// Read once and kept. A missing one is logged and shows a burst of magenta dots.
    static const ParticleEffect& Find(const std::string& name);
};
